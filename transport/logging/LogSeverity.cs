namespace Tarnel.Logging;

/// <summary>The importance of a log message. The log shows the names of these members.</summary>
public enum LogSeverity
{
    TRACE = 0,
    DEBUG = 100,
    INFO = 200,
    WARNING = 400,
    ERROR = 500,
    CRITICAL = 600,
}
