using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class EquipmentTests
{
    private readonly ItemFactory factory = new(EconomyTables.Stuff);
    private readonly IdGenerator ids = new();

    [Theory]
    [InlineData(0.0, 1, 90, 9)]
    [InlineData(0.5, 1, 100, 10)]
    [InlineData(0.99, 1, 109, 10)] // cut, not rounded
    [InlineData(0.5, 2, 105, 10)]
    [InlineData(0.5, 4, 110, 15)] // the smith keeps the bonuses of all his levels
    public void A_stat_is_its_roll_in_the_interval_of_the_smith(double roll, int smith, int firePower, int speed)
    {
        EquipmentItem piece =
            factory.CreateCommonEquipmentItem("carbine", RarityEnum.Common, ["mod_speed", ""], smith, ids, new FixedRandom(roll));

        Assert.Equal(new() { [StatType.Speed] = speed, [StatType.FirePower] = firePower }, Values(piece));
    }

    [Fact]
    public void A_mod_gives_one_affix_for_each_slot()
    {
        var random = new Random(1);
        string[] drawn =
        [
            .. Enumerable.Range(0, 30)
                .Select(_ => factory.CreateCommonEquipmentItem("carbine", RarityEnum.Common, ["mod_mixed"], 1, ids, random))
                .Select(piece => piece.Affixes.ToStringFull(affix => affix.Affix)).Distinct().Order(),
        ];

        Assert.Equal(["loud, quick", "loud, strong"], drawn);
    }

    [Theory]
    [InlineData(0, 90)]
    [InlineData(3, 93)]
    [InlineData(25, 100)] // the floor stops rising at ten
    public void Each_reforge_lifts_the_worst_roll_and_a_nanite_scales_its_stats(int mercy, int worstFirePower)
    {
        var source = (EquipmentItem)ItemFactory.Create(SavedCarbine(saved => saved.MercyPoints = mercy), EconomyTables.Stuff);

        EquipmentItem reforged = factory.ReforgeItem(source, "nanite", blacksmithLevel: 1, new FixedRandom(0));

        Assert.Equal((source.Id, mercy + 1, 1), (reforged.Id, reforged.MercyPoints, reforged.NaniteId));
        Assert.Equal(new() { [StatType.Speed] = worstFirePower * 15 / 100, [StatType.FirePower] = worstFirePower }, Values(reforged));
        Assert.Equal(1m, source.Affixes.Single().Roll);
    }

    [Fact]
    public void A_unique_piece_whose_affix_has_left_its_pool_draws_anew()
    {
        EquipmentItem old = factory.CreateUniqueEquipmentItem("old_betsy", 1, ids, [new AffixInfo(2, "strong")]);

        Assert.Equal("quick", factory.ReforgeItem(old, null, 1, new Random(1)).Affixes.Single().Affix);
    }

    [Fact]
    public void A_saved_piece_comes_back_with_its_rolls_and_its_nanite()
    {
        var piece = (EquipmentItem)ItemFactory.Create(SavedCarbine(saved => saved.Nanite = 1), EconomyTables.Stuff);

        Assert.Equal(new() { [StatType.Speed] = 16, [StatType.FirePower] = 95 }, Values(piece));
        Assert.Equal(new AffixInfo(1, "quick", 1, "mod_speed") { Roll = 1 }, piece.Affixes.Single());
    }

    [Fact]
    public void A_saved_piece_follows_changes_of_the_tables()
    {
        Lib.Save.V16.Item outdated = SavedCarbine(saved =>
        {
            saved.Affixes[0].AffixId = 77;
            saved.BaseStats[0].StatType = (int)StatType.Evasion;
        });

        Assert.Equal(new() { [StatType.FirePower] = 108 }, Values((EquipmentItem)ItemFactory.Create(outdated, EconomyTables.Stuff)));
    }

    [Theory]
    [InlineData(new double[] { 0, 1 }, 18 + 110)]
    [InlineData(new double[] { 1 }, 22 + 108)] // the second row is new
    [InlineData(new double[] { 1, 0, 1 }, 22 + 90)] // a third row has gone
    public async Task Two_rows_of_one_stat_take_its_saved_rolls_in_their_order(double[] rolls, int firePower)
    {
        IStuff stuff = await EconomyTables.Draft()
            .Prepend("EquipmentCommonBaseBonuses.csv", "carbine,Common,CharacterStat,FirePower,20").LoadAsync();
        Lib.Save.V16.Item saved = SavedCarbine(item => item.BaseStats.Clear());
        saved.BaseStats.Add(rolls.Select(roll => new Lib.Save.V16.StatRoll((int)StatType.FirePower, (decimal)roll)));

        Assert.Equal(firePower, Values((EquipmentItem)ItemFactory.Create(saved, stuff))[StatType.FirePower]);
    }

    [Fact]
    public void A_reliquary_keeps_its_stats_and_cannot_be_reforged()
    {
        Lib.Save.V16.Item saved = SavedCarbine(item => item.IsReliquary = true);
        saved.Stats.Add(new Lib.Save.V12.Stat { Type = (int)StatType.Strength, Value = 12.7m });

        var piece = (EquipmentItem)ItemFactory.Create(saved, EconomyTables.Stuff);

        Assert.Equal(new() { [StatType.Strength] = 12.7m }, Values(piece));
        Assert.Equal(12m, (decimal)Lib.Remoting.ItemMessageFactory.Create(piece).Stats.Single().Value);
        Assert.Equal(
            "Reliquary item cannot be reforged", Record.Exception(() => factory.ReforgeItem(piece, null, 1, new Random(1)))?.Message);
    }

    [Fact]
    public void A_preview_adds_fixed_affixes_up_and_is_cut_as_the_piece_will_be()
    {
        ItemFactory.StatsIntervals preview =
            factory.GetCommonEquipStatsInterval("carbine", ["mod_mixed", "mod_speed"], RarityEnum.Common, 2);

        Assert.Equal([new(StatType.FirePower, 103, 127), new(StatType.Speed, 9, 11)], preview.Stats);
        Assert.Equal([new(9, 11)], preview.Random);
    }

    [Fact]
    public void A_preview_at_a_rarity_that_does_not_exist_leaves_nothing_behind()
    {
        WeakReference bonuses = Ask();
        GC.Collect();
        Assert.False(bonuses.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Ask() => new(EquipmentIndex.Of(EconomyTables.Stuff).BonusesOf("carbine", (RarityEnum)1234));
    }

    [Fact]
    public void The_preview_of_a_drawing_spans_the_open_rarities()
    {
        var workshop = new Workshop(new StuffHelper(EconomyTables.Stuff), EconomyTables.Stuff, new IngameEvents());
        var product = (ItemProduct)workshop.Receipts["design_carbine"].Product;
        Assert.Equal(
            [new(StatType.FirePower, 90, 110)], ItemFactory.GetMinMaxStatsIntervals(product, EconomyTables.Stuff, workshop)!.Stats);

        workshop.AddRarity(RarityEnum.Rare);
        Assert.Equal(
            [new(StatType.FirePower, 2.7m, 110)], ItemFactory.GetMinMaxStatsIntervals(product, EconomyTables.Stuff, workshop)!.Stats);
    }

    [Fact]
    public async Task The_power_of_a_unique_piece_joins_an_affix_of_the_same_stat_in_its_preview()
    {
        IStuff stuff = await EconomyTables.Draft().Set("EquipmentUniqueStats.csv", 2, "AffixSlot", "loud").LoadAsync();

        Assert.Equal([new(StatType.FirePower, 17.1m, 20.9m)], ItemFactory.GetUniqueEquipStatsInterval("old_betsy", 1, stuff).Stats);
    }

    [Fact]
    public void Only_mods_of_at_least_a_rarity_are_described_for_it()
    {
        IMod mod = factory.GetCommonEquipmentMods(RarityEnum.Uncommon).Single();

        Assert.Equal(["loud", "quick, strong"], mod.Slots.Select(slot => slot.Affixes.ToStringFull(affix => affix.Key)));
        Assert.Equal([mod.Key], factory.GetModsCommon(RarityEnum.Uncommon, [mod.Key]).Select(chosen => chosen.Key));
        Assert.Throws<ArgumentException>(() => factory.GetModsCommon(RarityEnum.SupaLegendary, [mod.Key]));
    }

    private static Dictionary<StatType, decimal> Values(EquipmentItem piece) =>
        piece.Stats.ToDictionary(stat => stat.Key, stat => stat.Value.Value);

    private static Lib.Save.V16.Item SavedCarbine(Action<Lib.Save.V16.Item> change)
    {
        var saved = new Lib.Save.V16.Item
        {
            Type = (int)ItemEnum.EquipmentItem,
            Id = 5,
            Key = "carbine",
            BSLevel = 1,
            Affixes = { new Lib.Save.V16.Affix { AffixId = 1, SourceId = 1, Roll = 1m } },
            BaseStats = { new Lib.Save.V16.StatRoll { StatType = (int)StatType.FirePower, Roll = 0.25m } },
        };
        change(saved);
        return saved;
    }
}
