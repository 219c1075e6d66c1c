namespace Cinderlot.Engine;

/// <summary>Writes to the log of the current stage. Without a stage, no entry is written.</summary>
public static class Log
{
    private static readonly Logger WithoutStage = new(null, null);

    public static Logger Logger => Stage.CurrentOrNull?.Logger ?? WithoutStage;

    public static void Info(string message, object? context = null) => Logger.Write(LogType.Log, message, context);

    public static void Warning(string message, object? context = null) => Logger.Write(LogType.Warning, message, context);

    public static void Error(string message, object? context = null) => Logger.Write(LogType.Error, message, context);

    public static void Exception(Exception exception, object? context = null) => Logger.Exception(exception, context);

    public static void RunSafely(Action work) => RunSafely(work, static work => work());

    /// <summary>Runs code that may throw. Exceptions are logged, so that the engine continues.</summary>
    internal static void RunSafely<T>(T state, Action<T> work)
    {
        try
        {
            work(state);
        }
        catch (Exception failure)
        {
            Exception(failure, state as Component);
        }
    }

    internal static void Raise<T>(T? handlers, Action<T> call) where T : Delegate
    {
        foreach (T handler in Delegate.EnumerateInvocationList(handlers)) RunSafely(handler, call);
    }
}
