using System.Numerics;

namespace Cinderlot.Client.View.Tests;

/// <summary>Clicks and types at random, like a player who does not understand the game.</summary>
internal static class RandomPlayer
{
    private static readonly Key[] Keys = [Key.Escape, Key.Return, Key.Space, Key.Tab];

    /// <summary>Clicks or holds a button or a random position, and sometimes presses a key.</summary>
    /// <param name="game">The game to play.</param>
    /// <param name="random">Selects the player's actions.</param>
    /// <param name="maxPause">The pause after the action is shorter than this number of frames.</param>
    public static void ActRandomly(this TestClient game, System.Random random, int maxPause = 60)
    {
        Stage stage = game.Stage;
        Button[] buttons = [.. stage.Views<Button>().Where(button => button.IsShown())];
        Vector2 point = random.Next(4) == 0 || buttons.Length == 0
            ? new(random.Next(stage.Display.Width), random.Next(stage.Display.Height))
            : buttons[random.Next(buttons.Length)].ScreenPoint();
        if (random.Next(8) == 0) stage.Press(Keys[random.Next(Keys.Length)]);
        stage.Input.PressPointer(point);
        stage.RunFor(random.Next(6) == 0 ? 0.6 : 0.02);
        stage.Input.ReleasePointer(point);
        game.RunFrames(random.Next(maxPause));
    }
}
