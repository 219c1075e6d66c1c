namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The constants for upgrading talismans.</summary>
public sealed class TalismanStruct
{
    public float RemainedExpPen { get; init; }
}
