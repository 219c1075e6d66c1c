using Brassfold.Cinderlot.Model.LootSync;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void CheckForLoot();

    /// <summary>Changes the trunk; the server then drops the rest of the loot and sends the whole trunk.</summary>
    void LootSync(IDictionary<string, int> changedStackableItems, IEnumerable<ulong> addedItems, IEnumerable<ulong> removedItems);
}

public sealed partial class ResponseHandlerModel
{
    public ILootSyncModelInternal LootSyncModel => Get<ILootSyncModelInternal>();
}

// What a fight has left, and what of it goes into the trunk.
public sealed partial class ClientSession
{
    public void CheckForLoot() => Send(Calls.CheckForLoot);

    public void LootSync(IDictionary<string, int> changedStackableItems, IEnumerable<ulong> addedItems, IEnumerable<ulong> removedItems) =>
        Send(Calls.LootSync, new Msg.LootSyncRequest
        {
            ChangedStackableItems = { changedStackableItems },
            AddedNotStackableItems = { addedItems },
            RemovedNotStackableItems = { removedItems },
        });

    [RemotingMethod(nameof(Pushes.CheckForLootResult))]
    public void CheckForLootResult(Msg.ItemsMessage loot) =>
        Models.LootSyncModel.CheckForLootResult(loot.Items.Select(ItemFactory.GetItem), CarOnMap.Trunk.Items);

    [RemotingMethod(nameof(Pushes.LootSyncResult))]
    public void LootSyncResult(Msg.LootSyncResponse answer)
    {
        Models.GarageModel.allCars[answer.CarIndex].Trunk.SetItems(answer.Items.Select(ItemFactory.GetItem));
        Models.LootSyncModel.SetTrunkItems(answer.Items.Select(ItemFactory.GetItem));
    }
}
