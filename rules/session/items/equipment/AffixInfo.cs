namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One affix of a piece of equipment, with the mod that brought it; those of unique pieces have no source.</summary>
public readonly record struct AffixInfo(int AffixId, string Affix, int SourceId = 0, string Source = "")
{
    /// <summary>Where its value lies in its interval, from 0 to 1.</summary>
    public decimal Roll { get; init; }
}

/// <summary>One base stat of a piece of equipment, and where its value lies in its interval, from 0 to 1.</summary>
public readonly record struct BaseStatRoll(StatType Stat, decimal Roll);
