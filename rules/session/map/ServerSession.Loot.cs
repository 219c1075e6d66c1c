using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Handles the loot of a battle until it is in the car.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.CheckForLoot))]
    public void CheckForLoot() =>
        Send(Pushes.CheckForLootResult, new Msg.ItemsMessage(ItemMessageFactory.Create(modelPlayer.Loot.Items, stuff)));

    [RemotingMethod(nameof(Calls.LootSync))]
    public void LootSync(Msg.LootSyncRequest request)
    {
        MapInfo map = modelPlayer.Map.GetCurrent();
        new LootSorting(modelPlayer.Garage.CarOf(map).Trunk, modelPlayer.Loot, modelPlayer.IdGenerator).Apply(request);
        SendTrunk(map);
    }

    /// <summary>
    /// Creates the items of one drop. Common equipment is determined by the table of the location, so its key and amount are ignored.
    /// </summary>
    internal List<Item> GenerateItemsAfterBattle(ItemDropType dropType, string itemKey, int amount, string locationKey)
    {
        if (dropType != ItemDropType.CommonEquipment) return GenerateItems(dropType, itemKey, amount);

        var drop = LocationEquipmentDrop.Roll(locationKey, stuff, modelPlayer.Random, random);
        int blacksmithLevel = modelPlayer.Workshop.Blacksmith.Level;
        EquipmentItem piece = itemFactory.CreateCommonEquipmentItem(
            drop.EquipmentKey, drop.Rarity, drop.ModKeys, blacksmithLevel, modelPlayer.IdGenerator, random);
        return [piece];
    }

    private void SendTrunk(MapInfo map) => Send(Pushes.LootSyncResult, new Msg.LootSyncResponse(
        ItemMessageFactory.Create(modelPlayer.Garage.CarOf(map).Trunk.Items.Items, stuff), map.CurrentCarIndex));
}
