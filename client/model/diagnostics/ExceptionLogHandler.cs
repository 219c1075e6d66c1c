namespace Brassfold.Common.Model.Logging;

/// <summary>Selects the errors in the engine's log and shortens their texts for crash reports.</summary>
public sealed class ExceptionLogHandler : IDisposable
{
    private readonly Logger logger;

    public ExceptionLogHandler(Logger logger)
    {
        this.logger = logger;
        logger.Received += Handle;
    }

    /// <summary>Raised for each error, except interrupted calls, with its shortened message and stack trace.</summary>
    public event Action<string, string>? OnLogHandled;

    public void Dispose() => logger.Received -= Handle;

    private void Handle(string condition, string stackTrace, LogType type)
    {
        if (type is not (LogType.Error or LogType.Exception)) return;
        if (ExceptionLogParser.Rewrite(new(condition, stackTrace)) is { } log) OnLogHandled?.Invoke(log.Condition, log.StackTrace);
    }
}
