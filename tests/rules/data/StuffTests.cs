/*
 * Checks how StuffCatalogue builds a Stuff from storage files and how it reports damaged tables.
 * Apart from two, the tests create a fresh SampleTables, which they can change before loading
 * without affecting each other. Loading stops with an exception, while FindFaultsAsync returns the
 * faults as a list. The other two tests fill promotion chains in a table made in memory and load
 * the GameData folder from the output directory.
 */
using System.Reflection;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class StuffTests
{
    [Theory]
    [InlineData("SkillList.csv")]
    [InlineData("QuestContainer.json")]
    public async Task A_missing_file_is_reported_with_its_name(string file)
    {
        // A null text makes GetFile throw, whereas a name unknown to SampleTables gives an empty
        // file. SampleTables.LoadAsync catches only ParsingException, so the IOException arrives
        // here unchanged.
        IOException error = await Assert.ThrowsAsync<IOException>(new SampleTables().Replace(file, null).LoadAsync);

        Assert.Equal($"Cannot get file in storage (filename: '{file}') FileNotFoundException: No such file", error.Message);
    }

    [Theory]
    [InlineData(1, "Cost", "SkillList.csv:1, ActionCost: ", "Maps.StuffSkill> storage csv dont have column `actioncost`")]
    [InlineData(3, "1e2", "SkillList.csv:3, ActionCost: ", "fail fo set value `1e2` for key `actioncost` (expected a number such as")]
    public async Task An_unreadable_table_is_reported_with_the_position_and_the_reason(int line, string cell, string place, string text)
    {
        SampleTables tables = new SampleTables().Set("SkillList.csv", line, "ActionCost", cell);

        // SampleTables.LoadAsync replaces the ParsingException for a missing column with an
        // InvalidOperationException, so this test calls StuffCatalogue directly.
        string message = (await Assert.ThrowsAsync<ParsingException>(() => StuffCatalogue.LoadAsync(tables))).Message;

        Assert.StartsWith("Cannot parse file in storage (filename: 'SkillList.csv') ", message);
        Assert.Contains(place, message);
        Assert.Contains(text, message);
    }

    [Fact]
    public async Task A_check_of_the_tables_reports_all_mistakes_but_no_errors_that_only_follow_from_them()
    {
        SampleTables tables = new SampleTables()
            .Set("SkillEffects.csv", 3, "LengthBase", "two") // an unreadable cell has the value 0, which must not also be reported
            .Set("SkillEffects.csv", 3, "TypeEffect", "Fyre")
            .Set("TavernContracts.csv", 2, "SalvageMoney", "-5")
            .SetVariable("SkipApCost", "high")
            .Replace("CarNamePrefixes.csv", null);

        IReadOnlyList<Fault> faults = await StuffCatalogue.Create().FindFaultsAsync(tables);

        // The range ..^4 cuts off ".csv". A missing file has no column, which leaves the space
        // after CarNamePrefixes. The order matters too: TypeEffect comes before LengthBase
        // although it was set later.
        Assert.Equal(
            "BaseStats Value, SkillEffects TypeEffect, SkillEffects LengthBase, TavernContracts SalvageMoney, CarNamePrefixes ",
            string.Join(", ", faults.Select(fault => $"{fault.Place.File[..^4]} {fault.Place.Column}")));
    }

    [Fact]
    public async Task A_suffix_selects_an_alternative_table_and_an_unknown_suffix_causes_an_exception()
    {
        Stuff stuff = await new SampleTables().LoadAsync();

        Assert.Equal(1, stuff.Get<MonsterParamTable>().Row("rat").Multipliers[StatType.Speed]);
        Assert.Equal(2, stuff.Get<MonsterParamTable>("10k_balance").Row("rat").Multipliers[StatType.Speed]);
        Assert.EndsWith(
            "alternative table for `Brassfold.Cinderlot.Lib.Storage.Maps.StuffMonsterBaseParam` with suffix `tutorial_ftue_3`",
            Assert.Throws<KeyNotFoundException>(() => stuff.Get<StuffMonsterBaseParam>("tutorial_ftue_3")).Message);
        Assert.StartsWith("StuffContainer dont have ", Assert.Throws<KeyNotFoundException>(() => stuff.Get<ShopLibrarianTable>()).Message);
    }

    [Fact]
    public async Task A_row_is_found_only_by_its_exact_key()
    {
        Stuff stuff = await new SampleTables().LoadAsync();

        Assert.Equal(12, stuff.Get<StuffTavernParam>().Row(2).AmountMerc);
        Assert.Equal(["Soft", "Hard", "Exp"], stuff.Get<RatingSeasonRewards>().WithKey("top").Select(reward => reward.DropKey));
        // A missing key gives null from Find but an exception from Row. The text "2" is not
        // converted to the number 2: a key of the wrong type is an ArgumentException, not a
        // missing row.
        Assert.Null(stuff.Get<StuffSkill>().Find("Shot"));
        Assert.Throws<KeyNotFoundException>(() => stuff.Get<StuffTavernParam>().Row(3));
        Assert.Throws<ArgumentException>(() => stuff.Get<StuffTavernParam>().Has("2"));
    }

    /// <summary>
    /// The first byte is the protobuf tag, 0x48 = 9 * 8 + 0 for field 9 as a varint, and the second
    /// is the value, 0x10 = 16. The lookup uses the file name without ".bin".
    /// </summary>
    [Fact]
    public async Task The_settings_of_a_location_are_found_by_the_name_of_its_file()
    {
        // The file contains only field 9, the number of columns, with the value 16.
        Stuff stuff = await new SampleTables().Replace("location_zapchurch.bin", "\x48\x10").LoadAsync();

        Assert.Equal(16, stuff.GetLocationSettings("location_zapchurch").PatencyMapDimentionLength);
        Assert.Throws<KeyNotFoundException>(() => stuff.GetLocationSettings("location_moon"));
    }

    [Fact]
    public void The_master_level_of_a_class_is_counted_from_its_main_class_even_if_promotions_form_a_cycle()
    {
        var classes = new Table<StuffHeroClass>([
            new() { Key = "c", Type = ClassTypeEnum.Master, Masters = ["a"] },
            new() { Key = "a", Type = ClassTypeEnum.Main, Masters = ["b", "None"] },
            new() { Key = "b", Type = ClassTypeEnum.Master, Masters = ["c"] },
            new() { Key = "stray", Type = ClassTypeEnum.Master },
        ]);

        PromotionChains.FillMasterClasses(classes);

        // Levels run from a (1) to b (2) to c (3). The step from c back to a must neither
        // overwrite the level of a nor loop forever, and the master "None" has no row. No class
        // leads to stray, so it keeps level 0 and no base class. The pairs are in row order: c, a,
        // b, stray.
        Assert.Equal([(3, "a"), (1, "a"), (2, "a"), (0, null)], classes.Select(row => (row.MasterLevel, row.BaseClass)));
    }

    [Fact]
    public async Task If_a_global_variable_is_defined_twice_the_first_value_is_used()
    {
        const string rows = "Combat,SkipApCost,2.5\nBaracks,BasicProductionOfParts,1e1\nCraft,EpicUnlock,\nTavern,ExtraCapacity,9";

        // Prepend puts the rows directly below the header, before the rows with the value 1, so
        // 2.5 wins for SkipApCost. The text 1e1 is read as 10, and the empty cell of EpicUnlock as
        // 0.
        GlobalVariables variables = (await new SampleTables().Prepend("BaseStats.csv", rows).LoadAsync()).GlobalVariables;

        Assert.Equal(2.5m, variables.Combat.SkipApCost);
        Assert.Equal(10, variables.Baracks.Production[ResourceEnum.Parts]);
        Assert.Equal(0, variables.Craft.Values[RarityEnum.Epic]);
        Assert.Equal(5, variables.Tavern.ExtraCapacity);
    }

    [Theory]
    [InlineData("Combat,combatdodgerecoveryarg,1", "No field CombatDodgeRecoveryArg in BaseStats")]
    [InlineData("Combat,CombatDodgeRecoveryArg,", "BaseStats.csv:2, Value: Can't parse BaseStats field name: CombatDodgeRecoveryArg")]
    public async Task A_missing_global_variable_is_reported(string row, string text)
    {
        // This row is the only variable in the file. In the first case its key differs in case and
        // does not count; in the second the key matches, but the empty value cannot be parsed.
        SampleTables tables = new SampleTables().Replace("BaseStats.csv", $"Group,Key,Value\n{row}");

        Assert.StartsWith(text, (await Assert.ThrowsAsync<ParsingException>(tables.LoadAsync)).Message);
    }

    [Fact]
    public async Task The_game_data_can_be_loaded_with_only_the_files_that_are_declared_for_the_host()
    {
        HashSet<string> declared =
            [.. typeof(StuffCatalogue).Assembly.GetCustomAttributes<UsingStorageFileAttribute>().Select(file => file.Filename)];
        // Files without a declaration are dropped before loading, so their presence in the folder
        // cannot hide a gap in the list.
        IEnumerable<MemoryStorageFile> held =
            MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")).Files.Values
                .Where(file => declared.Contains(file.Filename));

        // The storage contains only the files in HostDeclarations. If the list lacks a file, loading fails with the name of this file.
        await StuffCatalogue.LoadAsync(new MemoryStorage(held));
    }
}
