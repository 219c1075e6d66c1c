namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Something that a designer has to mend. Without a line it concerns the whole file.</summary>
public sealed record Fault(Place Place, string Text)
{
    public override string ToString() => Place.Before(Text);
}
