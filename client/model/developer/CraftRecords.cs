namespace Brassfold.Cinderlot.Model.Developer;

// The constructors in this file check the values. An invalid response from the server therefore causes an exception immediately, and not
// later when the panel uses the values.

/// <summary>An affix that is possible in a slot. <see cref="Roll"/> contains the value that the developer has chosen.</summary>
public sealed record TAffix(string Key, StatType Type, int BaseValue, float Delta)
{
    public string Key { get; } = Require.Text(Key, "key");

    public StatType Type { get; } =
        Type != StatType.None ? Type : throw new ArgumentOutOfRangeException(nameof(StatType), Type, "Unnasigned type of stat");

    public int BaseValue { get; } =
        BaseValue > 0 ? BaseValue : throw new ArgumentOutOfRangeException("value", BaseValue, "Invlid stat value");

    public float Delta { get; } =
        Math.Abs(Delta) < BaseValue ? Delta : throw new InvalidOperationException("Applying delta cause invalid value");

    public float Value => BaseValue + Delta;

    /// <summary>The chosen value as a fraction of the highest possible value.</summary>
    public decimal Roll { get; init; }
}

/// <summary>The affixes that are possible in one slot. A request to create equipment contains only the selected one.</summary>
public sealed record TAffixSlot(IReadOnlyList<TAffix> Affixes)
{
    public IReadOnlyList<TAffix> Affixes { get; } = Require.Some(Affixes, "affixes");

    public int SelectedAffix
    {
        get;
        init => field = value >= 0 && value < Affixes.Count ? value : throw new ArgumentOutOfRangeException("selectedAffix");
    }
}

public sealed record TAffixSlots(string Key, decimal Deviation, IReadOnlyList<TAffixSlot> Slots)
{
    public string Key { get; } = Require.Text(Key, "key");
}

public sealed record TMod(string Key, IReadOnlyList<TAffixSlot> Slots)
{
    public string Key { get; } = Require.Text(Key, "key");

    public IReadOnlyList<TAffixSlot> Slots { get; } = Require.Some(Slots, "slots");
}

public sealed record TMods(RarityEnum Rarity, decimal Deviation, IReadOnlyList<TMod> Mods);
