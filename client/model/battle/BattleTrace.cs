using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// Writes the steps of the client's battle to the log. With the log level TRACE, the server writes the same lines, so the two logs can be
/// compared.
/// </summary>
public sealed class BattleTrace : IBattleDebugLog
{
    public void Debug(string message) => Log.Info("battle: " + message);
}
