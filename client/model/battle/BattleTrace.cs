using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>Writes down the client's battle, line for line as the server does with its copy.</summary>
public sealed class BattleTrace : IBattleDebugLog
{
    public void Debug(string message) => Log.Info("battle: " + message);
}
