namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A name for new heroes of one sex.</summary>
public sealed class StuffHeroName : BaseItem
{
    /// <summary>Who can be called so: those of a class, anybody, or the one with a look of that key.</summary>
    [Indexed]
    [RefersTo<StuffHeroClass, CharacterAppearance>(OrAny = true)]
    public string Class { get; init; } = "";

    public GenderEnum Sex { get; init; }
    public string Name { get; init; } = "";
}
