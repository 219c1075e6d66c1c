namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An affix of an item, and the mod from which it comes. The affixes of unique items do not come from a mod.</summary>
public readonly record struct AffixInfo(int AffixId, string Affix, int SourceId = 0, string Source = "")
{
    /// <summary>The position of the affix's value between its minimum and maximum, from 0 to 1.</summary>
    public decimal Roll { get; init; }
}

/// <summary>A base stat of an item. The roll is the position of its value between minimum and maximum, from 0 to 1.</summary>
public readonly record struct BaseStatRoll(StatType Stat, decimal Roll);
