using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Follows the log of a game that runs as a separate program.</summary>
internal static class ProgramLog
{
    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(2);

    /// <summary>Waits until the log contains this text. If that does not happen, ends the game and fails the test.</summary>
    public static void Await(Process game, string log, string text)
    {
        var watch = Stopwatch.StartNew();
        while (!(File.Exists(log) && ReadShared(log).Contains(text)))
        {
            if (game.HasExited || watch.Elapsed > Timeout)
            {
                game.Kill();
                game.WaitForExit();
                Assert.Fail($"The game has not logged \"{text}\"");
            }

            Thread.Sleep(50);
        }
    }

    private static string ReadShared(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return new StreamReader(stream).ReadToEnd();
    }
}
