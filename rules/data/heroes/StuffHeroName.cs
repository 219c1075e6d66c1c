namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A name for recruits of one class and sex.</summary>
public sealed class StuffHeroName : BaseItem
{
    [Indexed]
    [RefersTo<StuffHeroClass>(OrAny = true)]
    public string Class { get; init; } = "";

    public GenderEnum Sex { get; init; }
    public string Name { get; init; } = "";
}
