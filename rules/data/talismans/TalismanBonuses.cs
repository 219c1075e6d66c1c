namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A possible bonus of a talisman at one level.</summary>
public sealed class TalismanBonuses : BaseItem
{
    [Indexed]
    [RefersTo<TalismanKeys>]
    public string TalismanKey { get; init; } = "";

    public int TalismanLevel { get; init; }
    public TalismanBonusTypeEnum BonusType { get; init; }

    /// <summary>The name of a stat or the key of a perk.</summary>
    public string BonusKey { get; init; } = "";

    public decimal BonusMinValue { get; init; }
    public decimal BonusMaxValue { get; init; }

    /// <summary>The chance that the talisman gets this bonus, relative to the other bonuses of the level.</summary>
    public int BonusWeight { get; init; }

    /// <summary>The step between two possible values of the bonus, counted from the maximum.</summary>
    public decimal BonusQuant { get; init; }
}
