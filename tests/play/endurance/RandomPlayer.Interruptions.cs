using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

// This part simulates events that happen to the player: lost connections, a minimised or resized window, and the passing of time.
internal sealed partial class RandomPlayer
{
    private static readonly (int Width, int Height)[] WindowSizes = [(1080, 1920), (540, 960), (720, 1280)];

    /// <summary>
    /// Cuts the connection, sometimes so that the request of the last click or its response is lost. Returns as soon as the game has
    /// noticed, usually while it is still reconnecting.
    /// </summary>
    private void CutConnection()
    {
        if (!IsInGame) return;

        if (random.Next(2) == 0) (random.Next(2) == 0 ? game.Connection.Requests : game.Connection.Responses).Hold();
        ClickSomething();
        if (!IsInGame) return;

        IClientSession before = game.Session;
        game.Connection.RefusesConnections = random.Next(3) == 0;
        game.Connection.Cut();
        game.RunUntil(() => !IsInGame || game.Session != before);
    }

    private void RestoreConnection()
    {
        game.Connection.Requests.Release();
        game.Connection.Responses.Release();
        game.Connection.RefusesConnections = false;
    }

    /// <summary>
    /// Moves the clock forward by up to ten hours. Delivers pending messages first, because they contain the state of timers.
    /// </summary>
    private void LetTimePass()
    {
        WaitUntilReady();
        game.Host.Clock.Advance(TimeSpan.FromMinutes(Math.Pow(random.NextDouble(), 3) * 600));
    }

    private void MinimiseWindow()
    {
        game.Stage.SetPaused(true);
        Pass(random.Next(20));
        game.Stage.SetPaused(false);
    }

    private void ResizeWindow()
    {
        (int width, int height) = WindowSizes[random.Next(WindowSizes.Length)];
        game.Stage.Display.Resize(width, height);
    }
}
