/// <summary>
/// Makes the game crash shortly after its start. The .NET runtime runs this class if the environment variable DOTNET_STARTUP_HOOKS contains
/// the path of its assembly.
/// </summary>
internal static class StartupHook
{
    public static void Initialize() => AppDomain.CurrentDomain.AssemblyLoad += AwaitStage;

    private static void AwaitStage(object? sender, AssemblyLoadEventArgs loaded)
    {
        if (Stage.CurrentOrNull is not { } stage) return;

        AppDomain.CurrentDomain.AssemblyLoad -= AwaitStage;
        stage.MainThread.Post(_ => Crash(stage), null);
    }

    private static void Crash(Stage stage)
    {
        if (!stage.HasStarted)
        {
            stage.MainThread.Post(_ => Crash(stage), null);
            return;
        }

        // An exception in a frame is only logged, and the game continues. So the log must fail, too.
        stage.Logger.Handler = new FailingLog(stage.Logger);
        throw new InvalidOperationException("A crash was requested");
    }

    private sealed class FailingLog(Logger logger) : ILogSink
    {
        private readonly ILogSink original = logger.Handler;

        public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
            original.LogFormat(type, context, format, args);

        public void LogException(Exception exception, object? context)
        {
            logger.Handler = original;
            throw exception;
        }
    }
}
