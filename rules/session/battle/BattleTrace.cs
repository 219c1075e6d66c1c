using Tarnel.Logging;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Logs the server's replica of a battle in the same format as the client, so that both logs can be compared.</summary>
public sealed class BattleTrace(ILogger logger) : IBattleDebugLog
{
    public bool IsEnabled => logger.HasListeners(LogSeverity.TRACE);

    public void Debug(string message) => logger.Trace("battle: " + message);
}
