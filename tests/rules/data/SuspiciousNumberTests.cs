/*
 * Checks that doubtful numbers in the tables give warnings while loading still succeeds, and that
 * a game runs with them. The theories change one cell in the first row of a sample table and
 * compare the resulting fault. The last test sets whole columns to zero in the tables of a game
 * world, then buys, delivers, upgrades and logs in again. Columns feeds both the zero theory and
 * that game, so a new entry is tested in both ways.
 */
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

/// <summary>Tests numbers that are probably mistakes of a designer. The build warns about them, and the game must still run.</summary>
public sealed class SuspiciousNumberTests
{
    /// <summary>Columns with prices and amounts, by table.</summary>
    public static TheoryData<string, string> Columns => new()
    {
        { "BaracksStorage", "OfferCostModHard" },
        { "CharacterRarityParam", "HireSoft" },
        { "CityBuildingsUpgradeCost", "ItemAmount" },
        { "CraftItemRecipes", "IngredientAmount" },
        { "DailyRewardKeys", "OpenCost" },
        { "EquipmentCommon", "ResourceAmount" },
        { "EquipmentUniqueKeys", "ResourceAmount" },
        { "JobsRewardItems", "Cost" },
        { "PromoterShop", "ItemAmount" },
        { "PromoterShop", "OfferCost" },
        { "Resources", "Cost" },
        { "ShopGoldOffers", "ItemAmount" },
        { "ShopOfferDaily", "ContentAmount" },
        { "ShopResources", "Amount" },
        { "ShopSpecialOffersContent", "ItemAmount" },
        { "ShopSpecialOffersKeys", "DefaultPrice" },
        { "SubscriptionContent", "RewardAmount" },
        { "SubscriptionsKeys", "RewardIntervalAmount" },
        { "TutorialRewards", "Amount" },
    };

    [Theory]
    [MemberData(nameof(Columns))]
    public async Task A_zero_in_a_table_causes_only_a_warning_but_a_negative_number_causes_an_error(string table, string column)
    {
        Fault zero = await FindWarning(table, column, "0");
        Assert.StartsWith($"{table}.csv:2, {column}: ", $"{zero}");

        SampleTables negative = new SampleTables().Set($"{table}.csv", 2, column, "-1");
        var error = await Assert.ThrowsAsync<InvalidDataException>(negative.LoadAsync);
        // The space after -1 keeps a longer number such as -10 from matching.
        Assert.Matches($@"{table}\.csv:2, {column}: .*-1 ", error.Message);
    }

    /// <summary>
    /// The column in the warning can be shorter than the one in the file: DropChanceCommon is
    /// reported as DropChance, and ChanceSpeed as Chance. Unlike in the price columns, a negative
    /// number in ChanceHit or ActionCost is only a warning.
    /// </summary>
    [Theory]
    [InlineData("MonsterSquadDrop", "DropChance", "85", "DropChance: 85 is not between 0 and 1.01. ")]
    [InlineData("DungeonsEquipmentDrop", "DropChanceCommon", "85", "DropChance: 85 is not between 0 and 1.01. ")]
    [InlineData("SkillEffects", "ChanceHit", "0.85", "ChanceHit: 0.85 is not 1 or more. ")]
    [InlineData("SkillEffects", "ChanceHit", "-5", "ChanceHit: -5 is not 1 or more. ")]
    [InlineData("CharacterAppearance", "ChanceSpeed", "85", "Chance: 85 is not between 0 and 1. ")]
    [InlineData("SkillList", "ActionCost", "0", "ActionCost: 0 is not 1 or more. ")]
    [InlineData("SkillList", "ActionCost", "-1", "ActionCost: -1 is not 1 or more. ")]
    [InlineData("SkillEffects", "ChanceHit", "150", "ChanceHit: With HitChanceMath None, a chance above 107 is worse than 100. ")]
    public async Task A_suspicious_probability_or_cost_in_a_table_causes_only_a_warning(
        string table, string column, string value, string warning) =>
        Assert.EndsWith($"{table}.csv:2, {warning}", $"{await FindWarning(table, column, value)}");

    [Fact]
    public async Task Offers_can_be_bought_even_if_their_prices_and_amounts_are_missing_in_the_tables()
    {
        // PromoterShop is listed with two columns and so gets two edits, each of which zeroes one
        // column.
        IStuff stuff = World.Edited(
        [
            .. Columns.Concat([["ShopBarOffers", "ItemAmount"], ["ShopReal", "BaseAmount"]])
                .Select(cell => ($"{cell[0]}.csv", (Func<string, string>)(table => WithZeros(table, $"{cell[1]}")))),
            ("ABTesting.csv", World.StartInTown),
        ]);
        Game game = await Shopping.StartAsync(stuff);

        game.Player.Shop.Refresh(game.Player);
        // The array is a copy, so a purchase that changes the current offers cannot disturb the
        // loop.
        foreach (CommonOffer offer in game.GetCurrentOffers().ToArray())
            await game.BuyAsync(offer);
        // If an offer is not added, the null result makes the test fail here.
        foreach (ShopSpecialOffersKeys row in stuff.Get<ShopSpecialOffersKeys>().Where(row => !row.DailyOffer))
            game.Deliver(game.Player.Shop.TryAddSpecialOffer(row, game.Player)!.Id);
        await game.CallAsync(Calls.UpgradeTavernLevel);
        await game.LoginAgainAsync(away: TimeSpan.FromDays(1));

        Assert.Equal(2, game.Player.Tavern.Level);
        Assert.All(
            (ItemsHolder[])[game.Player.Inventory.GeneralInventory, game.Player.Inventory.QuestInventory],
            tab => Assert.DoesNotContain(tab.Items, item => item.Units == 0));
    }

    /// <summary>Loads the tables with this value and returns the only warning.</summary>
    private static async Task<Fault> FindWarning(string table, string column, string value)
    {
        SampleTables tables = new SampleTables().Set($"{table}.csv", 2, column, value);
        // Loading comes first because an error would throw here, before the faults are counted.
        // Assert.Single then fails on no fault as well as on several, so the unchanged sample
        // tables must not give warnings of their own.
        await tables.LoadAsync();

        Fault warning = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.True(warning.IsWarning);
        return warning;
    }

    private static string WithZeros(string table, string column)
    {
        // TrimEnd removes the last line break, which would otherwise give an empty row without a
        // cell at this position. Trimming each line also removes a carriage return, which would
        // hide the last column from the search.
        string[] lines = table.TrimEnd().Split('\n');
        int position = Array.IndexOf(lines[0].TrimEnd().Split(','), column);
        Assert.True(position >= 0, $"there is no {column} in {lines[0]}");
        return string.Join('\n', lines.Select((line, row) =>
        {
            string[] cells = line.TrimEnd().Split(',');
            // Row 0 is the header and stays as it is: "Key,Cost" and "a,5" become "Key,Cost" and
            // "a,0".
            if (row > 0) cells[position] = "0";
            return string.Join(',', cells);
        }));
    }
}
