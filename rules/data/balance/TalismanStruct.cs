namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The upgrading of talismans.</summary>
public sealed class TalismanStruct
{
    public float RemainedExpPen { get; init; }
}
