using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.ContentCompiler;
using static Cinderlot.ContentCompiler.KeyCatalogue;

namespace Cinderlot.Content.Tests;

/// <summary>Checks that keys in tables are defined, including keys that the server does not validate when it loads the tables.</summary>
public sealed class KeyTests
{
    private static readonly Dictionary<string, string> Prices = new()
    {
        ["Currency"] = "currencies",
        ["Resource"] = "resources",
        ["Items"] = Priceable,
    };

    /// <summary>
    /// For each type of item, the table that defines its keys. Some types occur twice, because drops, shops and offers use different names
    /// for them.
    /// </summary>
    private static readonly Dictionary<string, string> Kinds = new()
    {
        ["Currency"] = "currencies",
        ["Resources"] = "resources",
        ["Service"] = "ShopServices.ServiceKey",
        ["CommonEquipment"] = "any",
        ["UniqueEquipment"] = "EquipmentUniqueKeys",
        ["Talisman"] = "TalismanKeys",
        ["CraftItem"] = "CraftMaterials",
        ["CraftMaterial"] = "CraftMaterials",
        ["Mod"] = "CraftModKeys",
        ["Mods"] = "CraftModKeys",
        ["QuestItem"] = "QuestItems",
        ["QuestItems"] = "QuestItems",
        ["Subscription"] = "SubscriptionsKeys",
        ["Chest"] = "ChestKeys",
        ["DTable"] = "DropTables",
        ["Nanite"] = "CraftNaniteKeys",
        // Rewards use the keys of the first table, special offers those of the second.
        ["Character"] = "CharacterRewards CharacterAppearance",
        ["Blueprint"] = Blueprints,
        ["Blueprints"] = Blueprints,
        ["Contract"] = "TavernContracts",
        ["Contracts"] = "TavernContracts",
        ["Drawing"] = "CraftEquipmentDesign",
        ["Designs"] = "CraftItemDesign CraftEquipmentDesign",
    };

    private const string ItemTypes = "CraftItem Talisman Mod UniqueEquipment QuestItem Chest Blueprint Contract Nanite";
    private const string RewardTypes = $"Currency Resources Character {ItemTypes}";

    /// <summary>
    /// The tables that give items to players: the columns with the type and the key of an item, and the types that the game can deliver
    /// from this table.
    /// </summary>
    private static readonly (string Table, string Kind, string Key, string Deliverable)[] Goods =
    [
        ("ChestContent", "DropType", "DropKey", $"Currency Resources Drawing DTable {ItemTypes}"),
        ("DropTables", "DropType", "DropKey", $"Currency Resources Drawing {ItemTypes}"),
        ("MonsterSquadDrop", "DropType", "DropKey", $"Currency CommonEquipment DTable {ItemTypes}"),
        ("RatingSeasonRewards", "ItemType", "ItemKey", "Currency CraftItem Talisman Mod UniqueEquipment QuestItem Chest"),
        ("JobsRewardItems", "Type", "Key", ItemTypes),
        ("JobRewardSpecial", "Type", "Key", ItemTypes),
        ("TutorialRewards", "ItemType", "ItemKey", RewardTypes),
        ("PromoCodesRewards", "RewardType", "RewardKey", RewardTypes),
        ("DailyRewardDrop", "DropType", "DropKey", RewardTypes),
        ("CraftItemDesign", "DrawingType", "KeyItem", "Mod CraftMaterial UniqueEquipment QuestItem"),
        ("ShopMisc", "ItemType", "ItemKey", "Service QuestItem Chest Contract"),
        ("ShopCraftMaterials", "ItemType", "ItemKey", "Mods CraftMaterial Nanite Designs Blueprints"),
        ("ShopBarOffers", "ItemType", "ItemKey", "QuestItem Chest Contract Mod"),
        ("PromoterShop", "ItemType", "ItemKey", "QuestItem Chest Mod CraftMaterial Nanite Designs Blueprints"),
        ("SubscriptionContent", "RewardType", "RewardKey", "Currency Resources"),
        ("ShopSpecialOffersContent", "ItemType", "ItemKey",
            "Currency UniqueEquipment Chest Character Contracts Drawing Blueprint Subscription QuestItems"),
        ("ShopOfferDaily", "ContentType", "ContentKey", "Currency UniqueEquipment Chest Contracts Drawing Blueprint QuestItems"),
    ];

    private static readonly (string Table, string Kind, string Key)[] Costs =
    [
        ("CraftItemRecipes", "IngredientType", "IngredientKey"),
        ("CraftEquipmentRecipes", "IngredientType", "IngredientKey"),
        ("CraftCarUpgradeCost", "IngredientType", "IngredientKey"),
        ("CraftReforgeCost", "IngredientType", "IngredientKey"),
        ("CityBuildingsUpgradeCost", "ItemType", "ItemKey"),
        ("ShopServices", "CostType", "CostKey"),
    ];

    /// <summary>
    /// For each event that can open a special offer, the tables or quest nodes that contain the valid values of the event's parameter.
    /// </summary>
    private static readonly Dictionary<string, string> Events = new()
    {
        ["DrawingUnlocked"] = Designs,
        ["RecipeReceived"] = $"{Designs} {Blueprints}",
        ["QuestNodeReached"] = "quest-offers",
        ["SpecialOfferEnd"] = "ShopSpecialOffersKeys",
        ["SpecialOfferPurchased"] = "ShopSpecialOffersKeys",
        ["TavernLevelup"] = "TavernParams.Level",
        ["TutorialGroupComplete"] = "DefaultTutorials.Group FtueSpecificTutorials.TutorialGroup",
        ["TutorialStageComplete"] = "TutorialStages.Id",
    };

    private readonly KeyCatalogue keys = new(World.Folder)
    {
        ["any"] = ["any", "Any"],
        ["quests"] = [.. World.Quests.Select(quest => $"{quest.LocalID}")],
        ["quest-offers"] = [.. World.Nodes(NodeTypeEnum.GiveOffer).SelectMany(node => node.Entities).Select(entity => entity.Key)],
        ["events"] = [.. Events.Keys],
    };

    [Fact]
    public void Keys_of_items_offers_events_and_texts_that_game_tables_refer_to_exist() => World.AssertNone(
        from use in TableUses().Concat(EnumTextUses())
        let mistake = keys.FindMistake(use.Key, use.Targets)
        where mistake is not null
        select $"{use.Place}: {mistake}");

    [Fact]
    public void Tables_of_rewards_and_offers_contain_only_types_of_items_that_the_game_can_give_to_the_player() => World.AssertNone(
        from goods in Goods
        from row in World.Rows(goods.Table)
        where !goods.Deliverable.Split(' ').Contains(row[goods.Kind])
        select row.Error($"{goods.Table} cannot contain {row[goods.Kind]}").Message);

    [Theory]
    [InlineData(Items + " EquipmentCommon")]
    [InlineData(Designs + " " + Blueprints)]
    public void Tables_that_are_searched_together_contain_no_duplicate_keys(string tables) =>
        World.AssertNone(Repeats(tables.Split(' ').SelectMany(World.Rows)));

    [Fact]
    public void Every_text_for_a_table_exists_once_in_both_languages() =>
        Assert.Empty(TextChecker.Check(GameFiles.ReadTables(World.Folder)));

    [Fact]
    public void Texts_that_are_built_into_the_client_match_the_downloaded_texts_with_the_same_key() => World.AssertNone(
        from builtin in World.Rows("BuiltinLocalization")
        join downloaded in World.Texts on builtin["Key"] equals downloaded["Key"]
        where (builtin["English"], builtin["Russian"]) != (downloaded["English"], downloaded["Russian"])
        select builtin.Error($"{downloaded.Sheet.File} has a different text for {builtin["Key"]}").Message);

    private static IEnumerable<string> Repeats(IEnumerable<Sheet.Row> rows) =>
        rows.GroupBy(row => row["Key"]).SelectMany(same => same.Skip(1)).Select(row => row.Error($"{row["Key"]} appears twice").Message);

    private static IEnumerable<Use> TableUses() =>
    [
        .. World.Rows("NPCQuest").Select(row => new Use(row, row["QuestId"], "quests")),

        // Each hero needs a row in CharacterNames. Otherwise, the hero gets one of the names for any hero. Each hero also needs a row in
        // TavernContractsContent, because contracts select only heroes from this table.
        .. from hero in World.Rows("CharacterAppearance")
           from table in (string[])["CharacterNames.Class", "TavernContractsContent.AppearanceKey"]
           select new Use(hero, hero["Key"], table),
        .. World.Rows("ShopSpecialOffersContent").Select(goods => new Use(goods, goods["Key"], "ShopSpecialOffersKeys.Content")),
        .. from goods in Goods
           from row in World.Rows(goods.Table)
           select new Use(row, row[goods.Key], Kinds[row[goods.Kind]]),
        .. from cost in Costs
           from row in World.Rows(cost.Table)
           select new Use(row, row[cost.Key], Prices[row[cost.Kind]]),
        .. World.Rows("ShopSpecialOffersKeys").Select(offer => new Use(offer, offer["TurnOnEvent"], "events")),
        .. from offer in World.Rows("ShopSpecialOffersKeys")
           where Events.ContainsKey(offer["TurnOnEvent"])
           select new Use(offer, offer["TurnOnEventParam"], Events[offer["TurnOnEvent"]]),
    ];

    private static IEnumerable<Use> EnumTextUses() =>
    [
        .. from money in Enum.GetNames<CurrencyEnum>()
           from pattern in (string[])["currencyenum_*", "*_name", "*_desc"]
           select new Use(nameof(CurrencyEnum), pattern.Replace("*", money.ToLowerInvariant()), "texts"),
        .. from resource in OwnedResources.All
           from pattern in (string[])["resourceenum_*", "*_desc"]
           select new Use(nameof(ResourceEnum), pattern.Replace("*", $"{resource}".ToLowerInvariant()), "texts"),
        .. from resource in OwnedResources.Made
           from pattern in (string[])["notification_storage_full_*", "notification_storage_full_label_*"]
           select new Use(nameof(ResourceEnum), pattern.Replace("*", $"{resource}".ToLowerInvariant()), "texts"),
        .. from kind in WarehouseTabs.KindsIn(InventoryState.General)
           select new Use(nameof(InventoryItemEnum), $"warehouse_subcategory_label_{kind}".ToLowerInvariant(), "texts"),
    ];

    private sealed record Use(string Place, string Key, string Targets)
    {
        public Use(Sheet.Row row, string key, string targets) : this($"{row.Sheet.File}({row.Line})", key, targets)
        {
        }
    }
}
