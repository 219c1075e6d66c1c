namespace Brassfold.Common.Model.Logging;

/// <summary>
/// Runs before the engine's log handler. An exception that was already sent to the crash reports is not logged as an error.
/// </summary>
public sealed class LogHandler : ILogSink
{
    private readonly ILogSink defaultLogHandler;
    private readonly IExceptionHandler exceptionHandler;

    public LogHandler(Logger logger, IExceptionHandler exceptionHandler)
    {
        defaultLogHandler = logger.Handler;
        this.exceptionHandler = exceptionHandler;
        logger.Handler = this;
    }

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        defaultLogHandler.LogFormat(type, context, format, args);

    public void LogException(Exception exception, object? context)
    {
        if (exceptionHandler.Handle(exception)) defaultLogHandler.LogFormat(LogType.Log, context, "{0}", exception);
        else defaultLogHandler.LogException(exception, context);
    }
}
