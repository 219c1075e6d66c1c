namespace Brassfold.Common.Model.Logging;

/// <summary>
/// Reports logged exceptions that have their own text for crash reports. The log then contains them only as information, so that they are
/// not reported twice. All other exceptions are logged as usual.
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
