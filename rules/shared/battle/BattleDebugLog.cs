namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The log for battles without debugging. It ignores all messages.</summary>
public sealed class BattleDebugLog : IBattleDebugLog
{
    public static BattleDebugLog Instance { get; } = new();

    public bool IsEnabled => false;

    public void Debug(string message)
    {
    }
}
