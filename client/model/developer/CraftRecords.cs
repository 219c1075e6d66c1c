namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>An affix that a slot can take, with the roll that the developer has chosen for it.</summary>
public sealed record TAffix(string Key, StatType Type, int BaseValue, float Delta)
{
    public float Value => BaseValue + Delta;

    public decimal Roll { get; set; }
}

/// <summary>The affixes that one slot can take, one of which is chosen.</summary>
public sealed record TAffixSlot(IReadOnlyList<TAffix> Affixes)
{
    public int SelectedAffix
    {
        get;
        set => field = value >= 0 && value < Affixes.Count ? value : throw new ArgumentOutOfRangeException("selectedAffix");
    }
}

public sealed record TAffixSlots(string Key, decimal Deviation, IReadOnlyList<TAffixSlot> Slots);

public sealed record TMod(string Key, IReadOnlyList<TAffixSlot> Slots);

public sealed record TMods(RarityEnum Rarity, decimal Deviation, IReadOnlyList<TMod> Mods);
