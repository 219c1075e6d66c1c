namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// The balance constants of the battle analyzer: its turn limit, its free time in the tutorial and the displayed duration of an analysis.
/// </summary>
public sealed class BattleAnalyzerStruct
{
    public int TurnsLimit { get; init; }
    public int TutorialFreeTime { get; init; }
    public float FakeAnalyzeTime { get; init; }
}
