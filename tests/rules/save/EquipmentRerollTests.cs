using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Rules.Economy;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>
/// Tests how the fixed stats of old equipment are converted to rolls. A roll is a number from 0 (lowest value of the stat's range) to 1
/// (highest value). A common carbine has a fire power of 90 to 110, because each range is the amount from the table plus or minus 10 %.
/// </summary>
public sealed class EquipmentRerollTests
{
    private static readonly IStuff Stuff = EconomyTables.Draft()
        .Replace("EquipmentAffix.csv", """
            Id,Key,BonusType,BonusAmount
            1,quick,Speed,10
            2,strong,Strength,10
            3,loud,FirePower,10
            4,stronger,Strength,20
            5,lucky,Critical,3
            6,strongest_rare,Strength,30
            """)
        .LoadAsync().GetAwaiter().GetResult();

    [Theory]
    [InlineData("FirePower=100", "0.5")]
    [InlineData("FirePower=85", "0")] // a value slightly below the range becomes the lowest roll
    [InlineData("FirePower=120", "1 3:0.5")] // the part above the range becomes an affix
    [InlineData("FirePower=100 Speed=12", "0.5 1:1")] // the affix adds at most 11 speed; the remaining 1 is too little for another affix
    [InlineData("FirePower=100 Strength=12", "0.5 2:1")] // no affix gives 12, so the item gets the next weaker one with its highest roll
    [InlineData("FirePower=100 Strength=32", "0.5 4:1 2:0.5")] // a common item cannot have the rare affix, so it gets two others
    [InlineData("FirePower=100 Speed=55", "0.5 1:1 1:1 1:1 1:1")] // this item can have at most four affixes
    [InlineData("FirePower=90 Evasion=10", "0")] // the evasion is lost, which is allowed because it is only 10 % of the sum of all stats
    [InlineData("FirePower=90 Evasion=10.001", "reliquary")]
    [InlineData("FirePower=100 Critical=1", "reliquary")]
    [InlineData("FirePower=100 Critical=2.9", "0.5 5:0.33")] // the real roll is 1/3, but this test compares only two digits
    [InlineData("", "reliquary")]
    public void Old_equipment_becomes_a_reliquary_item_if_its_stats_cannot_be_converted_to_stat_rolls(string stats, string expected)
    {
        Save.V16.Item item = Reroll(stats);

        Assert.Equal(expected, Describe(item));
        Assert.Equal(item.IsReliquary ? stats.Count('=') : 0, item.Stats.Count);
    }

    [Theory]
    [InlineData(1, "1")]
    [InlineData(3, "0.5")]
    public void The_stat_rolls_of_equipment_from_an_old_save_are_calculated_from_its_blacksmith_level(int level, string expected)
    {
        Save.V16.Item item = Reroll("FirePower=110", level);

        Assert.Equal((expected, level), (Describe(item), item.BSLevel));
    }

    [Fact]
    public void Converting_old_equipment_to_the_current_format_does_not_change_stats_that_are_whole_numbers()
    {
        foreach (int power in Enumerable.Range(99, 23))
        {
            var item = (EquipmentItem)ItemFactory.Create(Reroll($"FirePower={power}", blacksmithLevel: 3), Stuff);
            Assert.Equal(power, item.Stats[StatType.FirePower].Value);
        }
    }

    [Fact]
    public void The_conversion_of_old_unique_equipment_distributes_its_stats_to_its_affixes()
    {
        IStuff stuff = World.With(("EquipmentUniqueStats.csv", "unique_pistol,affix_dexterity_common,3"));
        Table<EquipmentAffix> affixes = stuff.Get<EquipmentAffix>();
        decimal middle = affixes.Row("affix_dexterity_epic").BonusAmount + affixes.Row("affix_dexterity_common").BonusAmount;
        var item = new Save.V16.Item
        {
            Key = "unique_pistol",
            IsUnique = true,
            Stats = { new Save.V12.Stat((int)StatType.Dexterity, middle), new Save.V12.Stat((int)StatType.FirePower, 9000m) },
        };

        new EquipmentReroll(stuff, blacksmithLevel: 1).ConvertAffixes(item);

        Assert.Matches(@"^1 \d+:0.5 \d+:0.5 \d+:0$", Describe(item));
    }

    private static Save.V16.Item Reroll(string stats, int blacksmithLevel = 1)
    {
        var item = new Save.V16.Item { Type = (int)ItemEnum.EquipmentItem, Key = "carbine" };
        foreach (string[] stat in stats.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')))
            item.Stats.Add(new Save.V12.Stat((int)Enum.Parse<StatType>(stat[0]), System.Xml.XmlConvert.ToDecimal(stat[1])));

        new EquipmentReroll(Stuff, blacksmithLevel).ConvertAffixes(item);
        return item;
    }

    private static string Describe(Save.V16.Item item)
    {
        IEnumerable<string> rolls =
            [.. item.BaseStats.Select(stat => Short(stat.Roll)), .. item.Affixes.Select(affix => $"{affix.AffixId}:{Short(affix.Roll)}")];
        return item.IsReliquary ? "reliquary" : string.Join(' ', rolls);

        static string Short(decimal roll) => FormattableString.Invariant($"{roll:0.##}");
    }
}
