namespace Tarnel.Logging;

/// <summary>How much a log line matters; the member names are printed as they stand.</summary>
public enum LogSeverity
{
    TRACE = 0,
    DEBUG = 100,
    INFO = 200,
    WARNING = 400,
    ERROR = 500,
    CRITICAL = 600,
}
