namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the heroes with which new players start.</summary>
[NeedsRows]
public sealed class TutorialStartSquad : BaseItem
{
    [RefersTo<CharacterAppearance>]
    public string Aperance { get; init; } = "";
    public string Name { get; init; } = "";

    [DataDictValues("Stat")]
    public IReadOnlyDictionary<StatType, int> Stats { get; init; } = new Dictionary<StatType, int>();
}
