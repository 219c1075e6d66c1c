namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Receives log lines with which developers can compare a battle on the client with the server's replay.</summary>
public interface IBattleDebugLog
{
    /// <summary>If this is false, the battle does not spend time on formatting log lines.</summary>
    bool IsEnabled => true;

    void Debug(string message);
}
