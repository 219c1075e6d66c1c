namespace Tarnel.Logging;

/// <summary>Hands out named loggers that share a minimum severity and a list of handlers.</summary>
public interface ILogManager
{
    LogSeverity Severity { get; }
    LoggingHandlers Handlers { get; }

    bool IsLevelEnabled(LogSeverity level);
    ILogger GetLogger(string name);
}
