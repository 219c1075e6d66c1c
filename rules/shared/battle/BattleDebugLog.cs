namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The log of a battle that nobody is tracing: it keeps nothing and costs nothing.</summary>
public sealed class BattleDebugLog : IBattleDebugLog
{
    public static BattleDebugLog Instance { get; } = new();

    public bool IsEnabled => false;

    public void Debug(string message)
    {
    }
}
