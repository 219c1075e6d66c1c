namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An appearance for heroes of one class and gender. It also defines how the hero's stat points are distributed.</summary>
[NeedsRows]
public sealed class CharacterAppearance : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [RefersTo<StuffHeroClass>]
    public string Class { get; init; } = "";
    public GenderEnum Sex { get; init; }

    /// <summary>
    /// The lowest rarity at which a recruit in the tavern can have this appearance. Contracts ignore it. A new player's first recruits have
    /// exactly this rarity.
    /// </summary>
    public RarityEnum Rarity { get; init; }

    /// <summary>An unused column of the table. The game ignores its value.</summary>
    public int Weight { get; init; }

    /// <summary>The approximate share of a hero's stat points that each stat gets, both at the start and at new levels.</summary>
    [DataDictValues("Chance"), Within(0, 1)]
    public IReadOnlyDictionary<StatType, decimal> StatChances { get; init; } = new Dictionary<StatType, decimal>();

    /// <summary>Whether generated arena opponents can have this appearance.</summary>
    public bool PvPFakeSquadUsage { get; init; }

    /// <summary>
    /// A number above 0 if recruits in the tavern can have this appearance. Contracts and a new player's first recruits ignore it.
    /// </summary>
    public int TavernDropEnabled { get; init; }
}
