namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A mistake or a warning for designers. Its position has no line if it is unknown or a whole file.</summary>
public sealed record Fault(Place Place, string Text)
{
    /// <summary>Whether this is only a warning: the game works, but the designer may have meant something else.</summary>
    public bool IsWarning { get; init; }

    /// <summary>
    /// Whether this mistake only fails the build. A host ignores it when it validates the tables, although the game may fail for some
    /// players. But if no new player can log in, the host does not start.
    /// </summary>
    public bool FailsOnlyBuild { get; init; }

    public override string ToString() => Place.Before(Text);
}
