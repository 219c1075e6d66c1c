namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class ItemFactoryTests
{
    private readonly ItemFactory factory = new(EconomyTables.Stuff);

    [Theory]
    [InlineData("cloth", ItemEnum.CraftItem)]
    [InlineData("mod_mixed", ItemEnum.ModItem)]
    [InlineData("medkit", ItemEnum.QuestItem)]
    [InlineData("crate", ItemEnum.ChestItem)]
    [InlineData("plan_carbine", ItemEnum.BlueprintItem)]
    [InlineData("nanite", ItemEnum.NaniteItem)]
    public void A_stack_looks_the_same_to_the_client_whether_it_is_new_or_loaded(string key, ItemEnum kind)
    {
        Msg.Item made = ItemMessageFactory.Create(factory.Create(key, 3, new IdGenerator(), 1, new Random(1)), EconomyTables.Stuff);
        Item loaded = ItemFactory.Create(new() { Type = (int)kind, Id = 1, Key = key, Count = 3 }, EconomyTables.Stuff);

        Assert.Equal(((int)kind, key, 3), (made.Type, made.Key, made.Count));
        Assert.Equal(made, ItemMessageFactory.Create(loaded, EconomyTables.Stuff));
    }

    [Theory]
    [InlineData("nothing", 1, "nothing blueprint not found")]
    [InlineData("carbine", 1, "carbine blueprint not found")]
    [InlineData("old_betsy", 2, "like a Stackable one with quantity of 2")]
    [InlineData("cloth", 0, "amount")]
    public void What_a_key_cannot_make_is_an_error(string key, int amount, string error) =>
        Assert.Contains(error, Record.Exception(() => factory.Create(key, amount, new IdGenerator(), 1, new Random(1)))?.Message);

    [Theory]
    [InlineData(1, 5, 1, 0.0, 1)]
    [InlineData(1, 5, 1, 0.124, 1)]
    [InlineData(1, 5, 1, 0.126, 2)]
    [InlineData(1, 5, 1, 0.99, 5)]
    [InlineData(0.4, 2, 0.5, 0.3, 1)] // the steps count down from the maximum
    public void A_talisman_bonus_lies_on_its_grid(decimal min, decimal max, decimal step, double draw, decimal expected) =>
        Assert.Equal(expected, ItemFactory.GetRandomTalismanBonusValue(min, max, step, new FixedRandom(draw)));

    [Fact]
    public void A_talisman_has_the_bonuses_of_its_levels_and_shows_those_to_come()
    {
        TalismanItem first = factory.CreateTalismanItem("duck", new IdGenerator(), new FixedRandom(0), level: 1);
        TalismanItem second = factory.CreateTalismanItem("duck", new IdGenerator(), new FixedRandom(0), level: 2);

        Assert.Equal((1m, 2m), (first.Stats[StatType.Speed].Value, second.Stats[StatType.Speed].Value));
        Msg.TalismanShowingBonus coming = ItemMessageFactory.Create(first, EconomyTables.Stuff).TalismanShowingBonuses.Single();
        Assert.Equal((2, new Msg.TalismanStatIntervalResponse((int)StatType.Speed, 1m, 2m)), (coming.Level, coming.StatIntervalBonus));
        Assert.Throws<ArgumentOutOfRangeException>(() => factory.CreateTalismanItem("duck", new IdGenerator(), new Random(1), level: 3));
    }

    [Fact]
    public void A_copy_of_a_talisman_grows_on_its_own()
    {
        var ids = new IdGenerator();
        TalismanItem source = factory.CreateTalismanItem("duck", ids, new FixedRandom(0));

        TalismanItem copy = factory.Clone(source, ids);
        new TalismanUpgrade(copy, points: 10, EconomyTables.Stuff, new FixedRandom(0)).Apply();

        Assert.Equal((1ul, 1, 1m), (source.Id, source.LevelContainer.Level, source.Stats[StatType.Speed].Value));
        Assert.Equal((2ul, 2, 2m), (copy.Id, copy.LevelContainer.Level, copy.Stats[StatType.Speed].Value));
    }

    [Theory]
    [InlineData("duck", 6)] // the shop sells it
    [InlineData("goose", 3)]
    public async Task A_shop_talisman_loads_with_the_best_rolls_and_any_other_with_its_own(string key, int speed)
    {
        IStuff stuff = await EconomyTables.Draft()
            .Prepend("TalismanKeys.csv", "goose,Common,goose,DemoDuck")
            .Prepend("TalismanBonuses.csv", "goose,2,CharacterStat,Speed,1,2,1,1")
            .Prepend("TalismanBonuses.csv", "duck,2,Perk,quiet,0,0,1,1")
            .LoadAsync();
        var saved = new Lib.Save.V16.Item { Type = (int)ItemEnum.TalismanItem, Key = key, Level = 2, Perks = { "quiet" } };
        saved.Stats.Add(new Lib.Save.V12.Stat { Type = (int)StatType.Speed, Value = 3m });

        var talisman = (TalismanItem)ItemFactory.Create(saved, stuff);

        Assert.Equal((speed, "quiet"), (talisman.Stats.Values.Single().Value, talisman.Perks.Single()));
    }
}
