using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface IAnyItemToolViewModel : IToolViewModel
{
    /// <summary>The types of items. <see cref="SetKind"/> selects one of them by its index.</summary>
    IReadOnlyList<string> Kinds { get; }

    IReadOnlyModelItem<int> ItemCount { get; }

    /// <summary>
    /// The search field for the item to create. The item is created as soon as the user selects it, except for talismans.
    /// </summary>
    IToolPick Item { get; }

    /// <summary>The bonuses that can be selected for the next level of the talisman.</summary>
    IReadOnlyModelItem<IReadOnlyList<TStatViewModel>> AvailableStats { get; }

    IReadOnlyModelItem<IReadOnlyList<TStatViewModel>> SelectedStats { get; }
    IReadOnlyModelItem<bool> CanSend { get; }

    void SetKind(int index);
    void SetItemCount(int count);
    void AddTalismanStat(TStatViewModel stat);

    /// <summary>Creates the talisman.</summary>
    void Send();
}

/// <summary>View-model of the developer panel that adds items to the warehouse.</summary>
public sealed class AnyItemToolViewModel : ToolViewModel, IAnyItemToolViewModel
{
    // The types of items that this panel can create. Equipment has its own panel.
    private static readonly (string Name, ItemEnum Type, Func<TAllItemsKeys, IReadOnlyList<string>> Keys)[] Groups =
    [
        ("Materials", ItemEnum.CraftItem, keys => keys.CraftItems),
        ("Mods", ItemEnum.ModItem, keys => keys.ModItems),
        ("Quest items", ItemEnum.QuestItem, keys => keys.QuestItems),
        ("Chests", ItemEnum.ChestItem, keys => keys.ChestItems),
        ("Talismans", ItemEnum.TalismanItem, keys => keys.TalismanItems),
        ("Contracts", ItemEnum.ContractItem, keys => keys.ContractItems),
        ("Blueprints", ItemEnum.BlueprintItem, keys => keys.BlueprintItems),
        ("Nanites", ItemEnum.NaniteItem, keys => keys.NaniteItems),
    ];

    private readonly IAnyItemToolModel model;
    private readonly ToolPick<string> item = new(key => key, key => key);
    private readonly ModelItem<int> itemCount = new(1);
    private readonly ModelItem<IReadOnlyList<TStatViewModel>> available = new([]);
    private readonly ModelItem<IReadOnlyList<TStatViewModel>> selected = new([]);
    private readonly ModelItem<bool> canSend = new(false);
    private ItemEnum type = Groups[0].Type;

    public AnyItemToolViewModel(IAnyItemToolModel model) : base(model, "Things", "Receiving keys...")
    {
        this.model = model;
        item.OnChosen += Item_OnChosen;
    }

    public IReadOnlyList<string> Kinds { get; } = [.. Groups.Select(group => group.Name)];

    public IReadOnlyModelItem<int> ItemCount => itemCount;

    public IToolPick Item => item;

    public IReadOnlyModelItem<IReadOnlyList<TStatViewModel>> AvailableStats => available;

    public IReadOnlyModelItem<IReadOnlyList<TStatViewModel>> SelectedStats => selected;

    public IReadOnlyModelItem<bool> CanSend => canSend;

    public void SetKind(int index)
    {
        type = Groups[index].Type;
        OfferKeys();
    }

    public void SetItemCount(int count) => itemCount.Set(Math.Max(1, count));

    public void AddTalismanStat(TStatViewModel stat) => SelectStats([.. selected.Value, stat]);

    public void Send()
    {
        model.SendTalismanRequest(
            item.Value!, [.. selected.Value.Select(stat => StatFactory.CreateTalismanStat(stat.Type, stat.Value))]);
        item.Clear();
    }

    protected override void OnReady()
    {
        SetStatus("Select item...");

        // Offer all items again only if the search field shows none. Otherwise, keep the entered text, so that the user can create similar
        // items.
        if (item.Options.Value.Count == 0 && item.Value is null) OfferKeys();
    }

    private void OfferKeys() =>
        item.Offer(model.ItemsGroups is { } keys ? Groups.First(group => group.Type == type).Keys(keys) : []);

    private void Item_OnChosen()
    {
        SelectStats([]);
        if (item.Value is not { } key || type == ItemEnum.TalismanItem) return;

        model.Send(new TCreateItemInfo(type, itemCount.Value, key));
        item.Release();
    }

    /// <summary>Selects these bonuses, and offers those of the next level. A talisman gets one bonus on each level.</summary>
    private void SelectStats(IReadOnlyList<TStatViewModel> stats)
    {
        selected.Set(stats);
        canSend.Set(stats.Count > 0);
        available.Set(
        [
            .. from bonus in model.TalismanStatBonuses?.TalismanStats ?? []
               where type == ItemEnum.TalismanItem && bonus.Key == item.Value && bonus.Level == stats.Count + 1
               select new TStatViewModel(bonus.Stat),
        ]);
    }
}
