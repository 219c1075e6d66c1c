using System.Numerics;

namespace Cinderlot.Client.View.Tests;

/// <summary>Clicks and types at random, like a player who does not understand the game.</summary>
internal static class ClumsyPlayer
{
    private static readonly Key[] Keys = [Key.Escape, Key.Return, Key.Space, Key.Tab];

    /// <summary>Clicks or holds a button or a random position, and sometimes presses a key. Then, up to a second passes.</summary>
    public static void Fumble(this TestClient game, System.Random dice)
    {
        Stage stage = game.Stage;
        Button[] buttons = [.. stage.Views<Button>().Where(button => button.IsShown())];
        Vector2 point = dice.Next(4) == 0 || buttons.Length == 0
            ? new(dice.Next(stage.Display.Width), dice.Next(stage.Display.Height))
            : buttons[dice.Next(buttons.Length)].ScreenPoint();
        if (dice.Next(8) == 0) stage.Press(Keys[dice.Next(Keys.Length)]);
        stage.Input.PressPointer(point);
        stage.RunFor(dice.Next(6) == 0 ? 0.6 : 0.02);
        stage.Input.ReleasePointer(point);
        game.RunFrames(dice.Next(60));
    }
}
