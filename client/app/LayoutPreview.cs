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
        using GameWindow? window = options.Picture is null ? new GameWindow(stage, layout, Game.Aspect) : null;

        bool isScene = stage.Scenes.CanLoad(layout);
        stage.Start(isScene ? layout : null);
        if (!isScene) stage.Resources.Open(layout);

        window?.Run(options.Seconds);
        if (options.Picture is null) return 0;

        stage.RunFor(0.5);
        stage.Display.SavePicture(options.Picture);
        return 0;
    }
}
