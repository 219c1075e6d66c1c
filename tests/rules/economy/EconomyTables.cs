using Brassfold.Cinderlot.Tests.Rules.Data;

namespace Brassfold.Cinderlot.Tests.Rules.Economy;

/// <summary>The sample tables with round numbers for equipment and talismans, so that the expected results are easy to calculate.</summary>
internal static class EconomyTables
{
    public static IStuff Stuff { get; } = Draft().LoadAsync().GetAwaiter().GetResult();

    /// <summary>A common carbine has a fire power of 100, and each affix adds 10. All of these values vary by up to 10 %.</summary>
    public static SampleTables Draft() => new SampleTables()
        .SetVariable("AffixDeviation", "0.1")
        .SetVariable("ReforgeMercyPointBonus", "5")
        .SetVariable("ReforgeMercyPointAmountMax", "10")
        .SetVariable("UnlockedDesignHardRefund", "7")
        .Set("EquipmentCommonBaseBonuses.csv", 2, "BonusAmount", "100")
        .Replace("EquipmentAffix.csv", "Id,Key,BonusType,BonusAmount\n1,quick,Speed,10\n2,strong,Strength,10\n3,loud,FirePower,10")
        .Prepend("CraftModKeys.csv", "mod_mixed,2,Speed,Rare")
        .Replace("CraftModAffixes.csv", "Key,Affix,SlotNumber\nmod_speed,quick,1\nmod_mixed,loud,1\nmod_mixed,quick,2\nmod_mixed,strong,2")
        .Replace("CraftMech.csv",
            "Level,AmountExp,BonusType,AmountBonus\n1,0,None,0\n2,100,FirePower,0.05\n3,200,FirePower,0.05\n4,300,Speed,0.5")
        .Prepend("CraftEquipmentDesign.csv", "design_rare,Equipment,carbine,guns,1,0,Rare")
        .Prepend("TalismanBonuses.csv", "duck,1,CharacterStat,Speed,1,4,1,1");
}

/// <summary>A random number generator whose samples are always the same fraction.</summary>
internal sealed class FixedRandom(double fraction) : Random(seed: 1)
{
    protected override double Sample() => fraction;
}
