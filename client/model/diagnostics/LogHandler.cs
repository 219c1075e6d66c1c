namespace Brassfold.Common.Model.Logging;

/// <summary>
/// Sends logged exceptions to the crash reports, before the engine logs them. If an exception has its own text for crash reports, it is
/// logged as information and not as an error, so that it is not reported twice.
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
