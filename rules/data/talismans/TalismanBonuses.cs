namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for the bonus that a talisman rolls at one level.</summary>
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

    /// <summary>How likely the bonus is drawn, beside the others of the level.</summary>
    public int BonusWeight { get; init; }

    /// <summary>The step of the rolled value.</summary>
    public decimal BonusQuant { get; init; }
}
