namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A mistake or a warning for designers. Its position has no line if it is unknown or a whole file.</summary>
public sealed record Fault(Place Place, string Text)
{
    /// <summary>Whether this is only a warning: the game works, but the designer may have meant something else.</summary>
    public bool IsWarning { get; init; }

    /// <summary>
    /// Whether this mistake only fails the build, but does not prevent a host from starting. Hosts have always accepted such tables,
    /// although the game may fail for some players.
    /// </summary>
    public bool FailsOnlyBuild { get; init; }

    public override string ToString() => Place.Before(Text);
}
