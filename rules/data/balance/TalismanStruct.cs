namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// The balance constant for talisman upgrades: the share of its own experience that a consumed talisman passes on to the upgraded one.
/// </summary>
public sealed class TalismanStruct
{
    public float RemainedExpPen { get; init; }
}
