namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A battle log that ignores all messages, for battles that are not debugged.</summary>
public sealed class BattleDebugLog : IBattleDebugLog
{
    public static BattleDebugLog Instance { get; } = new();

    public bool IsEnabled => false;

    public void Debug(string message)
    {
    }
}
