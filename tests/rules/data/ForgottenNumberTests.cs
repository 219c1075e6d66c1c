using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

/// <summary>Prices, amounts and chances that a designer has probably not meant. The build tells him, and the game runs with them.</summary>
public sealed class ForgottenNumberTests
{
    /// <summary>The columns of prices and amounts, by table.</summary>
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
    public async Task Only_a_number_below_0_stops_the_game(string table, string column)
    {
        Fault forgotten = await DoubtAbout(table, column, "0");
        Assert.StartsWith($"{table}.csv:2, {column}: ", $"{forgotten}");

        SampleTables negative = new SampleTables().Set($"{table}.csv", 2, column, "-1");
        Assert.Contains($"{table}.csv:2, {column}: -1 is ", (await Assert.ThrowsAsync<InvalidDataException>(negative.LoadAsync)).Message);
    }

    [Theory]
    [InlineData("MonsterSquadDrop", "DropChance", "85", "DropChance: 85 is not between 0 and 1.01. ")]
    [InlineData("DungeonsEquipmentDrop", "DropChanceCommon", "85", "DropChance: 85 is not between 0 and 1.01. ")]
    [InlineData("SkillEffects", "ChanceHit", "0.85", "ChanceHit: 0.85 is not 1 or more. ")]
    [InlineData("SkillEffects", "ChanceHit", "-5", "ChanceHit: -5 is not 1 or more. ")]
    [InlineData("CharacterAppearance", "ChanceSpeed", "85", "Chance: 85 is not between 0 and 1. ")]
    public async Task An_odd_chance_does_not_stop_the_game_either(string table, string column, string value, string doubt) =>
        Assert.EndsWith($"{table}.csv:2, {doubt}", $"{await DoubtAbout(table, column, value)}");

    [Fact]
    public async Task A_player_shops_where_designers_forgot_prices_and_amounts()
    {
        IStuff stuff = World.Edited(
        [
            .. Columns.Concat([["ShopBarOffers", "ItemAmount"], ["ShopReal", "BaseAmount"]])
                .Select(cell => ($"{cell[0]}.csv", (Func<string, string>)(table => WithZeros(table, $"{cell[1]}")))),
            ("ABTesting.csv", World.StartInTown),
        ]);
        Game game = await Shopping.StartAsync(stuff);

        game.Player.Shop.Refresh(game.Player);
        foreach (CommonOffer offer in game.OnShelves().ToArray())
            await game.BuyAsync(offer);
        foreach (ShopSpecialOffersKeys row in stuff.Get<ShopSpecialOffersKeys>().Where(row => !row.DailyOffer))
            game.Deliver(game.Player.Shop.TryAddSpecialOffer(row, game.Player)!.Id);
        await game.CallAsync(Calls.UpgradeTavernLevel);
        await game.LoginAgainAsync(away: TimeSpan.FromDays(1));

        Assert.Equal(2, game.Player.Tavern.Level);
        Assert.All(
            (ItemsHolder[])[game.Player.Inventory.GeneralInventory, game.Player.Inventory.QuestInventory],
            tab => Assert.DoesNotContain(tab.Items, item => item.Units == 0));
    }

    /// <summary>The game loads with the value, and there is one warning.</summary>
    private static async Task<Fault> DoubtAbout(string table, string column, string value)
    {
        SampleTables tables = new SampleTables().Set($"{table}.csv", 2, column, value);
        await tables.LoadAsync();

        Fault doubt = Assert.Single(await StuffCatalogue.Create().FindFaultsAsync(tables));
        Assert.True(doubt.IsHarmless);
        return doubt;
    }

    private static string WithZeros(string table, string column)
    {
        string[] lines = table.TrimEnd().Split('\n');
        int position = Array.IndexOf(lines[0].TrimEnd().Split(','), column);
        Assert.True(position >= 0, $"there is no {column} in {lines[0]}");
        return string.Join('\n', lines.Select((line, row) =>
        {
            string[] cells = line.TrimEnd().Split(',');
            if (row > 0) cells[position] = "0";
            return string.Join(',', cells);
        }));
    }
}
