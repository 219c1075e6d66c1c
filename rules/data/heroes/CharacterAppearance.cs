namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A look that a hero can have, with the way that its stat points are spread.</summary>
[NeedsRows]
public sealed class CharacterAppearance : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [RefersTo<StuffHeroClass>]
    public string Class { get; init; } = "";
    public GenderEnum Sex { get; init; }

    /// <summary>The lowest rarity that can get this look in the tavern.</summary>
    public RarityEnum Rarity { get; init; }

    /// <summary>Not read.</summary>
    public int Weight { get; init; }

    /// <summary>The share of a new hero's stat points that goes to each stat.</summary>
    [DataDictValues("Chance"), Within(0, 1)]
    public IReadOnlyDictionary<StatType, decimal> StatChances { get; init; } = new Dictionary<StatType, decimal>();

    /// <summary>Whether invented opponents of the arena may have the look.</summary>
    public bool PvPFakeSquadUsage { get; init; }

    /// <summary>Above 0, the look can appear in the tavern.</summary>
    public int TavernDropEnabled { get; init; }
}
