namespace Brassfold.Cinderlot.Tests.Rules.Developer;

/// <summary>All calls of the developer panels, with arguments that a session with developer tools accepts.</summary>
internal static class DeveloperCalls
{
    public static IReadOnlyDictionary<string, object?> All { get; } = new Dictionary<string, object?>
    {
        [nameof(Calls.GetQuests)] = null,
        [nameof(Calls.ForceQuest)] = new Msg.TQuestRequest(655, 24),
        [nameof(Calls.GetSquads)] = null,
        [nameof(Calls.ForceBattle)] = new Msg.TBattleRequest(World.Stuff.Get<DungeonMobSquadsTable>().First().SquadKey, 1),
        [nameof(Calls.ForceResource)] = new Msg.TResourceMessage((int)ResourceEnum.Scrap, 7),
        [nameof(Calls.ForceCurrency)] = new Msg.TCurrencyMessage((int)CurrencyEnum.Soft, 5000),
        [nameof(Calls.GetEquipmentKeys)] = null,
        [nameof(Calls.GetUniqueEquipmentSlots)] = World.Stuff.Get<StuffEquipUniqueKeys>().First().Key,
        [nameof(Calls.GetCommonEquipmentMods)] = (int)RarityEnum.Rare,
        [nameof(Calls.GetAllItemsKeys)] = null,
        [nameof(Calls.GetTalismanBonuses)] = null,
        [nameof(Calls.CreateItem)] = new Msg.TCreateItemMessage("material_plate_common", (int)ItemEnum.CraftItem, 3),
        [nameof(Calls.CreateTalisman)] = new Msg.TTalismanCreateRequest(
            "talisman_tutorial_base", 1, perks: [], [new Msg.Stat((int)StatType.Endurance, 3m)]),
        [nameof(Calls.CraftUniqueEquipment)] = new Msg.TUniqueEquipmentCraftRequest(
            World.Stuff.Get<StuffEquipUniqueKeys>().First().Key, 1, []),
        [nameof(Calls.CraftCommonEquipment)] = new Msg.TCommonEquipmentCraftRequest(
            "weapon_second_hand_rifle", 1, (int)RarityEnum.Rare, []),
        [nameof(Calls.BuyInTrialStore)] = "gems_hat",
        [nameof(Calls.HurtHero)] = null,
        [nameof(Calls.FillDailies)] = null,
        [nameof(Calls.ResetDailies)] = null,
        [nameof(Calls.ResetPromocodes)] = null,
        [nameof(Calls.ThrowServerException)] = null,
        [nameof(Calls.ThrowClientException)] = null,
        [nameof(Calls.ThrowTimeout)] = null,
        [nameof(Calls.ExecuteWithResult)] = null,
        [nameof(Calls.ReceiveDoubleSendDecimal)] = new Msg.DoubleRequest(123.45),
        [nameof(Calls.ReceiveDecimalSendDouble)] = new Msg.DecimalRequest(123.45m),
        [nameof(Calls.ReceiveDoubleSendDouble)] = new Msg.DoubleRequest(123.45),
    };
}
