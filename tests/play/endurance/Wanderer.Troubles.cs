using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

// What happens to his line, his window and his day.
internal sealed partial class Wanderer
{
    private static readonly (int Width, int Height)[] WindowSizes = [(1080, 1920), (540, 960), (720, 1280)];

    /// <summary>Goes on as soon as the game has noticed, and while it tries to come back. Sometimes his last press never arrives.</summary>
    private void CutLine()
    {
        if (!IsInGame) return;

        if (dice.Next(2) == 0) (dice.Next(2) == 0 ? game.Line.Requests : game.Line.Answers).Hold();
        PressSomething();
        if (!IsInGame) return;

        IClientSession before = game.Session;
        game.Line.IsServerAway = dice.Next(3) == 0;
        game.Line.Cut();
        game.RunUntil(() => !IsInGame || game.Session != before);
    }

    private void RestoreLine()
    {
        game.Line.Requests.Release();
        game.Line.Answers.Release();
        game.Line.IsServerAway = false;
    }

    /// <summary>Up to ten hours. What is on its way arrives first: it tells how long timers have run.</summary>
    private void LetTimePass()
    {
        Rest();
        game.Host.Clock.Advance(TimeSpan.FromMinutes(Math.Pow(dice.NextDouble(), 3) * 600));
    }

    private void PutWindowAway()
    {
        game.Stage.SetPaused(true);
        Pass(dice.Next(20));
        game.Stage.SetPaused(false);
    }

    private void ChangeSize()
    {
        (int width, int height) = WindowSizes[dice.Next(WindowSizes.Length)];
        game.Stage.Display.Resize(width, height);
    }
}
