using static Brassfold.Cinderlot.Model.ItemDropType;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class RewardTests
{
    private static readonly IStuff Stuff = World.With(("ChestContent.csv", "salvage_fuel_1,Chest,salvage_fuel_2,1,0"));

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public async Task Rewards_are_given_even_if_they_exceed_the_capacity_of_the_warehouse_and_the_stores(bool silent, int shown)
    {
        Game game = await Game.StartAsync(Stuff);
        int heroes = game.Player.Heroes.Count;

        Msg.RewardResponse reward = game.Session.AddReward(
            [
                new Drop(Currency, "Hard", 5), new Drop(Resources, "RareOre", 1_000_000), new Drop(Currency, "Hard", 6),
                new Drop(ItemDropType.Mod, "mod_crit_common", 9000), new Drop(Character, Stuff.Get<CharacterRewards>()[0].Key, 2),
            ],
            silent, openChests: false);

        Assert.Equal((11, 11), (Assert.Single(reward.RewardCurrencies).Value, game.Balance(CurrencyEnum.Hard)));
        Assert.Equal((1e6f, 1e6f), (Assert.Single(reward.RewardResources).Value, game.Store(ResourceEnum.RareOre).Amount));
        Assert.Equal((shown, 9000), (reward.RewardItemsToShow.Count, game.Held("mod_crit_common")));
        Assert.Equal(game.Player.Heroes.Skip(heroes).Select(hero => hero.Id), reward.AddedHeroes.Select(hero => hero.Id));
        Assert.Equal((2, 1), (reward.AddedHeroes.Count, reward.InventoryChangedItems.AddedItems.Count));
    }

    [Theory]
    [InlineData(false, "salvage_fuel_1", 0)]
    [InlineData(true, "salvage_fuel_2", 1)]
    public async Task Only_one_chest_of_a_stack_is_opened_and_chests_inside_stay_closed(bool open, string left, int timesOpened)
    {
        Game game = await Game.StartAsync(Stuff);

        Msg.RewardResponse reward = game.Session.AddReward([new Drop(Chest, "salvage_fuel_1", 3)], silent: false, open);

        Assert.Equal(left, Assert.Single(reward.RewardItemsToShow).Key);
        Assert.Equal(timesOpened * Stuff.Get<ChestContent>().Row("salvage_fuel_1").Amount, reward.RewardResources.Values.Sum());
    }

    [Theory]
    [InlineData(Currency, "Gold", 1)]
    [InlineData(Resources, "None", 1)]
    [InlineData(Resources, "Fuel", -1)]
    [InlineData(Character, "nobody", 1)]
    [InlineData(ItemDropType.Drawing, "design_medkit", 1)]
    public async Task If_one_row_of_a_reward_is_invalid_the_player_gets_nothing(ItemDropType type, string key, int amount)
    {
        Game game = await Game.StartAsync(Stuff);
        string holdings = game.DescribeHoldings();
        int heroes = game.Player.Heroes.Count;
        Drop[] drops =
            [new(Character, Stuff.Get<CharacterRewards>()[0].Key, 1), new(ItemDropType.Mod, "mod_crit_common", 1), new(type, key, amount)];

        Assert.ThrowsAny<Exception>(() => game.Session.AddReward(drops, silent: false, openChests: false));

        Assert.Equal((holdings, heroes), (game.DescribeHoldings(), game.Player.Heroes.Count));
    }

    private sealed record Drop(ItemDropType DropType, string DropKey, int Amount) : IContainDrop
    {
        public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
    }
}
