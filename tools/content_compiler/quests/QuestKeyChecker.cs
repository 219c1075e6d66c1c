using Brassfold.Cinderlot.Model.Quests;
using Data;
using Google.Protobuf;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds undefined keys in quests, such as those of speakers, squads, items and texts.</summary>
internal sealed class QuestKeyChecker(QuestSource source, KeyCatalogue keys)
{
    public IEnumerable<Mistake> Check() =>
        from quest in source.Project.Quests
        where !quest.Hidden
        from use in UsesOf(quest)
        let mistake = keys.FindMistake(use.Key, use.Targets)
        where mistake is not null
        select source.At(use.Place, $"quest {quest.LocalID}{(use.Place is Node node ? $", node {node.LocalID}" : "")}: {mistake}");

    private static IEnumerable<(IMessage Place, string Key, string Targets)> UsesOf(Quest quest) =>
    [
        .. LogTexts(quest.TitleKey, quest.DescriptionKey, quest.LocationKey).Select(use => (quest, use.Key, use.Targets)),
        .. from node in quest.Nodes
           from use in NodeUses(node).Concat(ConditionUses(node)).Distinct()
           select (node, use.Key, use.Targets),
    ];

    private static IEnumerable<(string Key, string Targets)> NodeUses(Node node) => node.Kind switch
    {
        NodeTypeEnum.Menu =>
        [
            (node.EntityID, "NPCKeys"),
            (node.EntityKey, KeyCatalogue.Texts),
            .. node.Options.SelectMany(option => new[] { (option.Key, KeyCatalogue.Texts), (option.ShortKey, KeyCatalogue.Texts) }),
        ],
        NodeTypeEnum.AddItems or NodeTypeEnum.GiveItems or NodeTypeEnum.ConsumeItems =>
            node.Entities.Select(entity => (entity.Key, $"{KeyCatalogue.Money} {KeyCatalogue.Items}")),
        NodeTypeEnum.GiveBlueprint => node.Entities.Select(entity => (entity.Key, KeyCatalogue.Designs)),
        NodeTypeEnum.GiveOffer => node.Entities.Select(entity => (entity.Key, "ShopSpecialOffersKeys.TurnOnEventParam")),
        NodeTypeEnum.Battle => [(node.EntityID, "MonsterSquad"), (node.EntityDescription, "CombatEnrage")],
        NodeTypeEnum.AddSpawn when node.Count == (int)SpawnTypeEnum.Enemy => [(node.EntityID, "MonsterSquad")],
        NodeTypeEnum.UnlockLocation when node.EntityID != "all" => [(node.EntityID, "Dungeons")],
        NodeTypeEnum.ChangeQuestlog => LogTexts(node.EntityKey, node.EntityDescription, node.EntityID),
        _ => [],
    };

    private static IEnumerable<(string Key, string Targets)> ConditionUses(Node node) =>
    [
        .. AwaitedKeys(node.AllConditions, EventID.PlayerHasItem, $"{KeyCatalogue.Money} {KeyCatalogue.Items} EquipmentCommon"),
        .. AwaitedKeys(node.AllConditions, EventID.MercenaryStatReq, "stats"),
        .. AwaitedKeys(node.AllConditions, EventID.CharactersMatchRarity, "rarities"),

        // Checks the items that an option requires. The server sends them to the client as a price, and not every item can be part of a
        // price.
        .. AwaitedKeys(
            node.Options.SelectMany(option => option.AvailabilityConditions),
            EventID.PlayerHasItem,
            $"{KeyCatalogue.Money} {KeyCatalogue.Priceable}"),
    ];

    private static IEnumerable<(string Key, string Targets)> AwaitedKeys(IEnumerable<Condition> conditions, IdInfo fact, string targets) =>
        conditions.Where(condition => condition.WaitsFor(fact)).Select(condition => (condition.EntityID, targets));

    private static IEnumerable<(string Key, string Targets)> LogTexts(string title, string description, string place) =>
        title == ""
            ? []
            : new[] { title, description + "_shortdesc", description + "_longdesc", place }.Select(key => (key, KeyCatalogue.Texts));
}
