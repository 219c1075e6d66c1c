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

    /// <summary>Whether this step is saved. After a login, the tutorial continues from the last saved step.</summary>
    public bool SaveRequired { get; init; }
}
