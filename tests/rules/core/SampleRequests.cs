namespace Brassfold.Cinderlot.Tests.Rules.Core;

/// <summary>Provides requests that players send in the warehouse and in the workshop.</summary>
internal static class SampleRequests
{
    private const string Rifle = "weapon_second_hand_rifle";
    private const string RifleDesign = "design_second_hand_rifle";
    private const string Mod = "mod_crit_common";

    /// <summary>Gives the player the items that the requests need, and returns the requests in order.</summary>
    public static (string Method, object? Argument)[] Prepare(Game game)
    {
        ulong rifle = game.GiveEquipment(Rifle, RarityEnum.Rare, Mod).Id;
        ulong talisman = game.Give<TalismanItem>("talisman_tutorial_base").Id;
        ulong nanite = game.Give<NaniteItem>(game.Stuff.Get<CraftNaniteKeys>()[0].Key, 2).Id;
        ulong mods = game.Give<ModItem>(Mod, 9).Id;
        ulong[] scrap = [.. Enumerable.Range(0, 3).Select(_ => game.GiveEquipment(Rifle).Id)];
        string carUpgrade = game.Stuff.Get<CraftCarUpgradeTable>().OrderBy(row => row.ForgeLevel).First(row => row.Level == 1).Key;
        foreach (StuffCraftMaterial material in game.Stuff.Get<StuffCraftMaterial>())
            game.Give<CraftItem>(material.Key, 50);
        game.Player.Inventory.GeneralInventory.SetCapacity(100_000);

        return
        [
            (nameof(Calls.ReforgeItem), new Msg.ReforgeItemRequest(rifle, nanite)),
            (nameof(Calls.LockItem), new Msg.LockItemArgs(rifle)),
            (nameof(Calls.UnlockItem), new Msg.UnlockItemArgs(rifle)),
            (nameof(Calls.TutorialUpgradeTalisman), new Msg.UpgradeTalismanRequest(talisman, [], 0, 0)),
            (nameof(Calls.UpgradeTalisman), new Msg.UpgradeTalismanRequest(talisman, [scrap[0]], 0, 0)),
            (nameof(Calls.ExpandGeneralInventory), null),
            (nameof(Calls.ExpandEquipmentInventory), null),
            (nameof(Calls.UpgradeWorkshop), null),
            (nameof(Calls.UpgradeCar), carUpgrade),
            (nameof(Calls.CraftItem), new Msg.CraftItemRequest("design_medkit", 2)),
            (nameof(Calls.CraftEquipmentItem), new Msg.CraftEquipmentItemArgs(RifleDesign, (int)RarityEnum.Common)),
            (nameof(Calls.RecycleItem), new Msg.RecycleItemArgs(true, scrap[1])),
            (nameof(Calls.RecycleByRarity), new Msg.RecycleByRarityArgs(true, (int)RarityEnum.Common)),
            (nameof(Calls.DestroyItem), new Msg.DestroyItemRequest(mods)),
            (nameof(Calls.RecycleManyItems), new Msg.RecycleManyItemsArgs(true, mods)),
            (nameof(Calls.DestroyItems), new Msg.DestroyItemsRequest(nanite)),
        ];
    }

    public static void MakeRich(Game game)
    {
        game.Set(CurrencyEnum.Soft, 1_000_000);
        game.Set(CurrencyEnum.Hard, 1_000_000);
        foreach (ResourceEnum resource in game.Player.Manor.Buildings.Keys)
            game.Set(resource, 100_000);
    }
}
