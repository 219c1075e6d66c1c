namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A name for heroes of one gender, both new ones and those of generated arena opponents.</summary>
public sealed class StuffHeroName : BaseItem
{
    /// <summary>
    /// The key of a hero class, the key of one appearance, or "any". Other heroes can get the name only if there is none for their class.
    /// </summary>
    [Indexed]
    [RefersTo<StuffHeroClass, CharacterAppearance>(OrAny = true)]
    public string Class { get; init; } = "";

    public GenderEnum Sex { get; init; }
    public string Name { get; init; } = "";
}
