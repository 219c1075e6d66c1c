using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.ContentCompiler;
using static Cinderlot.ContentCompiler.KeyCatalogue;

namespace Cinderlot.Content.Tests;

/// <summary>Checks that every key in a table is defined. The server would notice most of the missing keys only while people play.</summary>
public sealed class KeyTests
{
    private const string Leagues = "RatingLeague RatingSuperLeague";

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

    /// <summary>For each event that can open a special offer, the tables that contain the valid values of the event's parameter.</summary>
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

    /// <summary>
    /// The text keys that the client derives from table cells: the tables, their column, and patterns in which * stands for the cell.
    /// </summary>
    private static readonly (string Tables, string Column, string Patterns)[] TextKeys =
    [
        ($"QuestItems CraftMaterials ChestKeys TavernContracts TalismanKeys CraftNaniteKeys {Blueprints}", "Key", "*_name *_desc"),
        ("SkillList JobsGlobalList ShopReal ShopResources ShopSpecialOffersKeys", "Key", "*_name *_desc"),
        ("EquipmentCommon EquipmentUniqueKeys CraftCarUpgrade", "Key", "*_name *_desc *_craft"),
        ("CraftModKeys MonsterFinallParam", "Key", "*_name"),
        ("CraftModKeys", "ModType", "mod_*_name mod_*_desc mod_*_craft typeenum_* stattype_*"),
        ("EquipmentCommon", "Type", "typeenum_*"),
        ("CraftNaniteKeys", "Group", "nanite_group_*"),
        ("CharacterClass", "Key", "classname_*"),
        ("CharacterNames TutorialStartSquad", "Name", "heroname_*"),
        ("CharacterAppearance", "Key", "*_line"),
        ("Dungeons", "Key", "* *_name *_danger"),
        ("JobsFactions", "FactionKey", "*_name"),
        ("DailyHunt", "FactionKey", "hunt_*"),
        (Leagues, "Key", "arena_rank_*_name"),
        ("CarNamePrefixes CarNameSuffixes", "Key", "*"),
        ("NPCKeys", "LocalizationKey", "*"),
        ("NPCKeys", "WelcomeLocalKey", "*"),
        ("NPCQuest", "WelcomeMessageKey", "*"),
        ("TutorialStages", "MessageKey", "*"),
        ("DailyQuests", "Type", "*"),
    ];

    private readonly KeyCatalogue keys = new(World.Folder)
    {
        ["any"] = ["any", "Any"],
        ["quests"] = [.. World.Quests.Select(quest => $"{quest.LocalID}")],
        ["quest-offers"] = [.. World.Nodes(NodeTypeEnum.GiveOffer).SelectMany(node => node.Entities).Select(entity => entity.Key)],
        ["events"] = [.. Events.Keys],
    };

    [Fact]
    public void Every_key_that_a_game_table_refers_to_exists() => World.AssertNone(
        from use in TableUses().Concat(TableTextUses())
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
    public void Every_text_exists_once_in_both_languages_with_the_same_placeholders()
    {
        static string Placeholders(string text) => string.Concat(Regex.Matches(text, @"\{\d+\}").Select(match => match.Value).Order());

        World.AssertNone(Repeats(World.Texts).Concat(
            from text in World.Texts
            where text["English"] == "" || text["Russian"] == "" || Placeholders(text["English"]) != Placeholders(text["Russian"])
            select text.Error("a translation is missing or has different placeholders").Message));
    }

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

        // Each hero needs a row in CharacterNames, because the game would otherwise use another hero's name. Each hero also needs a tavern
        // contract, because players can get a certain hero only with a contract.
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

    private static IEnumerable<Use> TableTextUses() =>
    [
        .. from texts in TextKeys
           from row in texts.Tables.Split(' ').SelectMany(World.Rows)
           from pattern in texts.Patterns.Split(' ')
           select new Use(row, pattern.Replace("*", row[texts.Column].ToLowerInvariant()), "texts"),
        .. from design in World.Rows("CraftItemDesign")
           where design["DrawingType"] != "Mod"
           from key in (string[])[design["KeyItem"] + "_craft", "typeenum_" + design["KeyItem"].Split('_')[0]]
           select new Use(design, key, "texts"),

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

        // Services are not items, so their offers need texts of their own.
        .. from offer in World.Rows("ShopMisc")
           where offer["ItemType"] == "Service"
           from key in (string[])[offer["Key"] + "_name", offer["Key"] + "_desc"]
           select new Use(offer, key, "texts"),
    ];

    private sealed record Use(string Place, string Key, string Targets)
    {
        public Use(Sheet.Row row, string key, string targets) : this($"{row.Sheet.File}({row.Line})", key, targets)
        {
        }
    }
}
