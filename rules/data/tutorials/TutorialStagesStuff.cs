namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of a tutorial.</summary>
public sealed class TutorialStagesStuff : BaseItem
{
    [Unique]
    public string Id { get; init; } = "";

    public int Stage { get; init; }
    public string MessageKey { get; init; } = "";
    public string IconId { get; init; } = "";
    public TutorialEnum Type { get; init; }

    /// <summary>Whether a login goes on from this step. Otherwise it begins again with the last one that was saved.</summary>
    public bool SaveRequired { get; init; }
}
