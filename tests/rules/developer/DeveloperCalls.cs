namespace Brassfold.Cinderlot.Tests.Rules.Developer;

/// <summary>Every call of the developers' panels, with an argument that a session with the tools accepts.</summary>
internal static class DeveloperCalls
{
    public static IReadOnlyDictionary<string, object?> All { get; } = new Dictionary<string, object?>
    {
        ["GetQuests"] = null,
        ["ForceQuest"] = new Msg.TQuestRequest(655, 24),
        ["GetSquads"] = null,
        ["ForceBattle"] = new Msg.TBattleRequest(World.Stuff.Get<DungeonMobSquadsTable>().First().SquadKey, 1),
        ["ForceResource"] = new Msg.TResourceMessage((int)ResourceEnum.Scrap, 7),
        ["ForceCurrency"] = new Msg.TCurrencyMessage((int)CurrencyEnum.Soft, 5000),
        ["GetEquipmentKeys"] = null,
        ["GetUniqueEquipmentSlots"] = World.Stuff.Get<StuffEquipUniqueKeys>().First().Key,
        ["GetCommonEquipmentMods"] = (int)RarityEnum.Rare,
        ["GetAllItemsKeys"] = null,
        ["GetTalismanBonuses"] = null,
        ["CreateItem"] = new Msg.TCreateItemMessage("material_plate_common", (int)ItemEnum.CraftItem, 3),
        ["CreateTalisman"] = new Msg.TTalismanCreateRequest(
            "talisman_tutorial_base", 1, perks: [], [new Msg.Stat((int)StatType.Endurance, 3m)]),
        ["CraftUniqueEquipment"] = new Msg.TUniqueEquipmentCraftRequest(World.Stuff.Get<StuffEquipUniqueKeys>().First().Key, 1, []),
        ["CraftCommonEquipment"] = new Msg.TCommonEquipmentCraftRequest("weapon_second_hand_rifle", 1, (int)RarityEnum.Rare, []),
        ["HurtHero"] = null,
        ["FillDailies"] = null,
        ["ResetDailies"] = null,
        ["ResetPromocodes"] = null,
        ["ThrowServerException"] = null,
        ["ThrowClientException"] = null,
        ["ThrowTimeout"] = null,
        ["ExecuteWithResult"] = null,
        ["ReceiveDoubleSendDecimal"] = new Msg.DoubleRequest(123.45),
        ["ReceiveDecimalSendDouble"] = new Msg.DecimalRequest(123.45m),
        ["ReceiveDoubleSendDouble"] = new Msg.DoubleRequest(123.45),
    };
}
