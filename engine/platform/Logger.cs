using System.Globalization;

namespace Cinderlot.Engine;

/// <summary>The type of a log entry. The log and bug reports contain its name.</summary>
public enum LogType
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

/// <summary>Receives all log calls. A game can replace the engine's implementation with its own.</summary>
public interface ILogSink
{
    void LogFormat(LogType type, object? context, string format, params object?[] args);

    void LogException(Exception exception, object? context);
}

public delegate void LogCallback(string condition, string stackTrace, LogType type);

/// <summary>The log of a stage. It can be used from any thread.</summary>
public sealed class Logger
{
    private readonly TextWriter? output;
    private readonly MainThreadContext? mainThread;
    private bool isRaising;

    internal Logger(TextWriter? output, MainThreadContext? mainThread)
    {
        this.output = output is null ? null : TextWriter.Synchronized(output);
        this.mainThread = mainThread;
        Handler = new DefaultSink(this);
    }

    /// <summary>
    /// Raised on the main thread for every entry that the engine's own handler receives, except those that a listener writes.
    /// </summary>
    public event LogCallback? Received;

    public ILogSink Handler { get; set; }

    public void Write(LogType type, string message, object? context = null) => Handler.LogFormat(type, context, "{0}", message);

    public void Exception(Exception exception, object? context = null) => Handler.LogException(exception, context);

    private void Publish(string condition, string stackTrace, LogType type, object? context)
    {
        string place = context is null ? "" : $" ({context})";
        WriteOut($"[{type}] {condition}{place}{(stackTrace == "" ? "" : "\n")}{stackTrace}");
        if (Received is null) return;

        if (mainThread is { IsMainThread: false }) mainThread.Post(_ => Raise(condition, stackTrace, type), null);
        else Raise(condition, stackTrace, type);
    }

    /// <summary>
    /// Writes an entry to the log output. Errors such as a full disk are ignored, because they must not end the game and cannot be logged.
    /// </summary>
    private void WriteOut(string entry)
    {
        try
        {
            output?.WriteLine(entry);
        }
        catch (IOException)
        {
        }
    }

    private void Raise(string condition, string stackTrace, LogType type)
    {
        // A listener that writes to the log does not cause another event. Otherwise, there would be an endless loop.
        if (isRaising) return;
        isRaising = true;
        Log.Raise(Received, listener => listener(condition, stackTrace, type));
        isRaising = false;
    }

    private sealed class DefaultSink(Logger logger) : ILogSink
    {
        public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
            logger.Publish(args.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, args), "", type, context);

        public void LogException(Exception exception, object? context)
        {
            string causes = exception.InnerException is { } inner ? $"\nCaused by {inner}" : "";
            logger.Publish($"{exception.GetType().Name}: {exception.Message}", exception.StackTrace + causes, LogType.Exception, context);
        }
    }
}
