using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.View;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play.Developer;

/// <summary>Runs the game as a separate program that crashes.</summary>
internal static class CrashingProgram
{
    /// <param name="arguments">The folder of the simulated device.</param>
    private static void Main(string[] arguments)
    {
        var device = new HeadlessDevice { PersistentDataPath = arguments[0] };
        using var stage = new Stage(new() { Content = GameStage.Content, Device = device, LogOutput = Console.Error });
        stage.StartGame();
        stage.Container.Resolve<CrashObserver>().ThrowTestCrash();
        Thread.Sleep(Timeout.Infinite);
    }
}
