using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Developer;

public interface IAnyItemToolModel : IToolModel
{
    /// <summary>The keys of all items except for equipment. Null until the server has responded.</summary>
    TAllItemsKeys? ItemsGroups { get; }

    TTalismanStatBonuses? TalismanStatBonuses { get; }

    void Send(TCreateItemInfo itemInfo);
    void SendTalismanRequest(string key, IReadOnlyList<IReadOnlyStat> stats);
}

/// <summary>Creates items in the player's warehouse. <see cref="CraftToolModel"/> creates equipment.</summary>
public sealed class AnyItemToolModel(ToolBox box, IClient client) : ToolModel(box), IAnyItemToolModel
{
    public TAllItemsKeys? ItemsGroups { get; private set; }

    public TTalismanStatBonuses? TalismanStatBonuses { get; private set; }

    public void Send(TCreateItemInfo itemInfo) => Await(client.Session.CreateItem(itemInfo));

    /// <summary>Creates a talisman with these stats. The level of the talisman is the number of its stats.</summary>
    public void SendTalismanRequest(string key, IReadOnlyList<IReadOnlyStat> stats) =>
        Await(client.Session.CreateTalisman(key, stats.Count, perks: [], stats));

    protected override void OnOpened() => Await(FetchAsync());

    private async Task FetchAsync()
    {
        ItemsGroups = await client.Session.GetAllItemsKeys();
        TalismanStatBonuses = await client.Session.GetTalismanBonuses();
    }
}
