namespace Tarnel.Logging;

/// <summary>Creates named loggers that share a minimum severity and handlers.</summary>
public interface ILogManager
{
    LogSeverity Severity { get; }
    LoggingHandlers Handlers { get; }

    bool IsLevelEnabled(LogSeverity level);
    ILogger GetLogger(string name);
}
