namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Something that a designer has to mend, or at least to know. Without a line it concerns the whole file.</summary>
public sealed record Fault(Place Place, string Text)
{
    /// <summary>The game runs as well with it. Only the designer is told, who may have meant something else.</summary>
    public bool IsHarmless { get; init; }

    /// <summary>Hosts have always started with such tables, though the game fails whoever comes upon it. New ones are not built.</summary>
    public bool StopsOnlyBuild { get; init; }

    public override string ToString() => Place.Before(Text);
}
