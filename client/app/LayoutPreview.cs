using Brassfold.Cinderlot.View;
using Cinderlot.Engine;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>Shows one layout without the game behind it.</summary>
internal static class LayoutPreview
{
    public static int Show(string layout, Options options)
    {
        using var stage = new Stage(new() { Content = GameStage.Content, LogOutput = Console.Out });
        var log = new ServiceWatch(stage.Logger.Handler);
        stage.Logger.Handler = log;
        using GameWindow? window = options.Picture is null ? new GameWindow(stage, layout, Game.Aspect) : null;

        bool isScene = stage.Scenes.CanLoad(layout);
        stage.Start(isScene ? layout : null);
        if (!isScene) stage.Resources.Open(layout);
        stage.RunFrames(isScene ? 1 : 0);
        if (log.Missing is { } missing) throw missing;

        window?.Run(options.Seconds);
        if (options.Picture is null) return 0;

        stage.RunFor(0.5);
        stage.Display.SavePicture(options.Picture);
        return 0;
    }

    /// <summary>A scene goes on without a view that lacks a service. The errors that follow from it would only hide it.</summary>
    private sealed class ServiceWatch(ILogSink log) : ILogSink
    {
        public MissingServiceException? Missing { get; private set; }

        public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
            log.LogFormat(type, context, format, args);

        public void LogException(Exception exception, object? context)
        {
            Missing ??= exception as MissingServiceException;
            if (Missing is null) log.LogException(exception, context);
        }
    }
}
