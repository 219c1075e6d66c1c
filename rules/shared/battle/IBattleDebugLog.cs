namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Receives log lines with which developers can compare a battle on the client with the server's replay.</summary>
public interface IBattleDebugLog
{
    /// <summary>Whether the log records messages. If not, the battle does not spend time on formatting them.</summary>
    bool IsEnabled => true;

    void Debug(string message);
}
