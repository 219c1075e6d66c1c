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

    /// <summary>
    /// Whether the client reports this step to the server. After a login, an unfinished tutorial continues with the second step after the
    /// last reported one, or from the start.
    /// </summary>
    public bool SaveRequired { get; init; }
}
