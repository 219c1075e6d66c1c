/*
 * Checks how items and talismans are built from the economy tables, both new ones from a key and
 * ones read back from a save record. Most cases turn an item into its client message and compare
 * that, while the talisman cases read stats, levels and ids directly. Random rolls are pinned with
 * FixedRandom wherever an exact bonus is expected. Ids come from an IdGenerator made inside the
 * test, so numbering starts at 1 for each case.
 */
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
    public void The_client_gets_the_same_item_message_for_a_new_stack_and_for_one_loaded_from_a_save(string key, ItemEnum kind)
    {
        // A fresh generator hands out 1 as its first id, which matches the Id in the save record
        // below, so the two messages can be compared whole.
        Msg.Item created = ItemMessageFactory.Create(factory.Create(key, 3, new IdGenerator(), 1, new Random(1)), EconomyTables.Stuff);
        Item loaded = ItemFactory.Create(new() { Type = (int)kind, Id = 1, Key = key, Count = 3 }, EconomyTables.Stuff);

        Assert.Equal(((int)kind, key, 3), (created.Type, created.Key, created.Count));
        Assert.Equal(created, ItemMessageFactory.Create(loaded, EconomyTables.Stuff));
    }

    /// <summary>
    /// If creation unexpectedly succeeds, Record.Exception returns null and the assertion fails on
    /// a null message, so a missing error cannot pass unnoticed.
    /// </summary>
    [Theory]
    [InlineData("nothing", 1, "nothing blueprint not found")]
    [InlineData("carbine", 1, "carbine blueprint not found")]
    [InlineData("old_betsy", 2, "like a Stackable one with quantity of 2")]
    [InlineData("cloth", 0, "amount")]
    public void Creating_an_item_with_an_invalid_key_or_amount_fails(string key, int amount, string error) =>
        Assert.Contains(error, Record.Exception(() => factory.Create(key, amount, new IdGenerator(), 1, new Random(1)))?.Message);

    /// <summary>
    /// With values 1 to 5 and step 1, the results fit a draw scaled to the range of 4 and rounded
    /// to the nearest step: 0.124 gives 0.496 and stays at 1, while 0.126 gives 0.504 and moves up
    /// to 2.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 1, 0.0, 1)]
    [InlineData(1, 5, 1, 0.124, 1)]
    [InlineData(1, 5, 1, 0.126, 2)]
    [InlineData(1, 5, 1, 0.99, 5)]
    [InlineData(0.4, 2, 0.5, 0.3, 1)] // the possible values are 2, 1.5, 1 and 0.5, because steps are counted from the maximum
    public void A_random_talisman_bonus_differs_from_the_maximum_by_a_whole_number_of_steps(
        decimal min, decimal max, decimal step, double draw, decimal expected) =>
        Assert.Equal(expected, ItemFactory.GetRandomTalismanBonusValue(min, max, step, new FixedRandom(draw)));

    [Fact]
    public void A_talisman_has_the_bonuses_of_its_level_and_shows_those_of_the_next_levels()
    {
        // A draw of 0 picks the lowest bonus of each level, which is 1 here, and levels add up: 1
        // at level 1, then 1 + 1 = 2 at level 2.
        TalismanItem first = factory.CreateTalismanItem("duck", new IdGenerator(), new FixedRandom(0), level: 1);
        TalismanItem second = factory.CreateTalismanItem("duck", new IdGenerator(), new FixedRandom(0), level: 2);

        Assert.Equal((1m, 2m), (first.Stats[StatType.Speed].Value, second.Stats[StatType.Speed].Value));
        // Single also proves that nothing is shown beyond level 2, the last level this talisman
        // can be created with.
        Msg.TalismanShowingBonus next = ItemMessageFactory.Create(first, EconomyTables.Stuff).TalismanShowingBonuses.Single();
        Assert.Equal((2, new Msg.TalismanStatIntervalResponse((int)StatType.Speed, 1m, 2m)), (next.Level, next.StatIntervalBonus));
        Assert.Throws<ArgumentOutOfRangeException>(() => factory.CreateTalismanItem("duck", new IdGenerator(), new Random(1), level: 3));
    }

    [Fact]
    public void Upgrading_a_copy_of_a_talisman_does_not_change_the_original()
    {
        // Source and copy share one generator, so the copy must get id 2 instead of keeping id 1.
        var ids = new IdGenerator();
        TalismanItem source = factory.CreateTalismanItem("duck", ids, new FixedRandom(0));

        TalismanItem copy = factory.Clone(source, ids);
        new TalismanUpgrade(copy, points: 10, EconomyTables.Stuff, new FixedRandom(0)).Apply();

        Assert.Equal((1ul, 1, 1m), (source.Id, source.LevelContainer.Level, source.Stats[StatType.Speed].Value));
        Assert.Equal((2ul, 2, 2m), (copy.Id, copy.LevelContainer.Level, copy.Stats[StatType.Speed].Value));
    }

    [Theory]
    [InlineData("duck", 6)] // the shop sells this talisman, so its stat is raised to the current maximum
    [InlineData("goose", 3)]
    public async Task A_talisman_that_the_shop_sells_gets_its_highest_bonuses_when_it_is_loaded_from_a_save(string key, int speed)
    {
        // The goose also gets a Speed bonus row, so its unchanged value of 3 cannot be explained
        // by a missing bonus. The duck needs the extra perk row because both saved talismans carry
        // the perk.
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
