namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A hero that every new player has.</summary>
[NeedsRows]
public sealed class TutorialStartSquad : BaseItem
{
    [RefersTo<CharacterAppearance>]
    public string Aperance { get; init; } = "";
    public string Name { get; init; } = "";

    [DataDictValues("Stat")]
    public IReadOnlyDictionary<StatType, int> Stats { get; init; } = new Dictionary<StatType, int>();
}
