using Tarnel.Logging;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Writes down the server's copy of a battle, line for line as the client does with its own.</summary>
public sealed class BattleTrace(ILogger logger) : IBattleDebugLog
{
    public bool IsEnabled => logger.IsHeard(LogSeverity.TRACE);

    public void Debug(string message) => logger.Trace("battle: " + message);
}
