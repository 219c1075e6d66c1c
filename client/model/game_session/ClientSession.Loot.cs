using Brassfold.Cinderlot.Model.LootSync;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void CheckForLoot();

    /// <summary>
    /// Changes the items in the trunk. The server then discards the remaining loot and sends the complete contents of the trunk.
    /// </summary>
    void LootSync(IDictionary<string, int> changedStackableItems, IEnumerable<ulong> addedItems, IEnumerable<ulong> removedItems);
}

public sealed partial class ResponseHandlerModel
{
    public ILootSyncModelInternal LootSyncModel => Get<ILootSyncModelInternal>();
}

// This part handles the loot of a battle, and the items that the player puts into the trunk.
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
