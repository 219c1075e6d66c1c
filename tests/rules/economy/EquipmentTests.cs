using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class EquipmentTests
{
    private readonly ItemFactory factory = new(EconomyTables.Stuff);
    private readonly IdGenerator ids = new();

    [Theory]
    [InlineData(0.0, 1, 90, 9)]
    [InlineData(0.5, 1, 100, 10)]
    [InlineData(0.99, 1, 109, 10)] // 109.8 is rounded down
    [InlineData(0.5, 2, 105, 10)]
    [InlineData(0.5, 4, 110, 15)] // the bonuses of all reached levels are added up
    public void The_stats_of_crafted_equipment_depend_on_the_random_roll_and_the_level_of_the_blacksmith(
        double roll, int blacksmithLevel, int firePower, int speed)
    {
        EquipmentItem piece =
            factory.CreateCommonEquipmentItem("carbine", RarityEnum.Common, ["mod_speed", ""], blacksmithLevel, ids, new FixedRandom(roll));

        Assert.Equal(new() { [StatType.Speed] = speed, [StatType.FirePower] = firePower }, Values(piece));
    }

    [Fact]
    public void A_mod_adds_one_random_affix_for_each_of_its_slots()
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
    [InlineData(25, 100)] // ten reforges raise the minimum, further ones do not
    public void Each_reforge_of_an_item_raises_the_lowest_possible_roll_of_its_next_reforge(int mercyPoints, int minFirePower)
    {
        var source = (EquipmentItem)ItemFactory.Create(SavedCarbine(saved => saved.MercyPoints = mercyPoints), EconomyTables.Stuff);

        EquipmentItem reforged = factory.ReforgeItem(source, "nanite", blacksmithLevel: 1, new FixedRandom(0));

        Assert.Equal((source.Id, mercyPoints + 1, 1), (reforged.Id, reforged.MercyPoints, reforged.NaniteId));
        Assert.Equal(new() { [StatType.Speed] = minFirePower * 15 / 100, [StatType.FirePower] = minFirePower }, Values(reforged));
        Assert.Equal(1m, source.Affixes.Single().Roll);
    }

    [Fact]
    public void A_reforge_replaces_an_affix_that_the_tables_no_longer_allow()
    {
        EquipmentItem old = factory.CreateUniqueEquipmentItem("old_betsy", 1, ids, [new AffixInfo(2, "strong")]);

        Assert.Equal("quick", factory.ReforgeItem(old, null, 1, new Random(1)).Affixes.Single().Affix);
    }

    [Fact]
    public void Equipment_loaded_from_a_save_has_the_saved_rolls_and_the_bonus_of_its_nanite()
    {
        var piece = (EquipmentItem)ItemFactory.Create(SavedCarbine(saved => saved.Nanite = 1), EconomyTables.Stuff);

        Assert.Equal(new() { [StatType.Speed] = 16, [StatType.FirePower] = 95 }, Values(piece));
        Assert.Equal(new AffixInfo(1, "quick", 1, "mod_speed") { Roll = 1 }, piece.Affixes.Single());
    }

    [Fact]
    public void Loaded_equipment_is_adapted_to_changed_tables()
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
    [InlineData(new double[] { 1 }, 22 + 108)] // the second row was added after the save, so it gets a roll of 0.9
    [InlineData(new double[] { 1, 0, 1 }, 22 + 90)] // a third row existed when the item was saved, so its roll is ignored
    public async Task If_a_stat_has_several_table_rows_the_first_saved_roll_belongs_to_the_first_row(double[] rolls, int firePower)
    {
        IStuff stuff = await EconomyTables.Draft()
            .Prepend("EquipmentCommonBaseBonuses.csv", "carbine,Common,CharacterStat,FirePower,20").LoadAsync();
        Lib.Save.V16.Item saved = SavedCarbine(item => item.BaseStats.Clear());
        saved.BaseStats.Add(rolls.Select(roll => new Lib.Save.V16.StatRoll((int)StatType.FirePower, (decimal)roll)));

        Assert.Equal(firePower, Values((EquipmentItem)ItemFactory.Create(saved, stuff))[StatType.FirePower]);
    }

    [Fact]
    public void A_reliquary_item_keeps_its_saved_stats_and_cannot_be_reforged()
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
    public void The_previewed_stats_of_equipment_include_fixed_affixes_and_are_rounded_like_the_created_item()
    {
        ItemFactory.StatsIntervals preview =
            factory.GetCommonEquipStatsInterval("carbine", ["mod_mixed", "mod_speed"], RarityEnum.Common, 2);

        Assert.Equal([new(StatType.FirePower, 103, 127), new(StatType.Speed, 9, 11)], preview.Stats);
        Assert.Equal([new(9, 11)], preview.Random);
    }

    [Fact]
    public void Equipment_bonuses_for_an_unknown_rarity_are_not_cached()
    {
        WeakReference bonuses = GetBonuses();
        GC.Collect();
        Assert.False(bonuses.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference GetBonuses() => new(EquipmentIndex.Of(EconomyTables.Stuff).BonusesOf("carbine", (RarityEnum)1234));
    }

    [Fact]
    public void The_stat_range_shown_for_a_drawing_covers_all_unlocked_rarities()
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
    public async Task In_a_preview_of_unique_equipment_an_affix_and_a_base_stat_of_the_same_type_are_added_up()
    {
        IStuff stuff = await EconomyTables.Draft().Set("EquipmentUniqueStats.csv", 2, "AffixSlot", "loud").LoadAsync();

        Assert.Equal([new(StatType.FirePower, 17.1m, 20.9m)], ItemFactory.GetUniqueEquipStatsInterval("old_betsy", 1, stuff).Stats);
    }

    [Fact]
    public void The_mods_listed_for_a_rarity_exclude_those_of_lower_rarities()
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
