namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The limits of the battle analyzer.</summary>
public sealed class BattleAnalyzerStruct
{
    public int TurnsLimit { get; init; }
    public int TutorialFreeTime { get; init; }
    public float FakeAnalyzeTime { get; init; }
}
