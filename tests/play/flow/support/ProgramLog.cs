using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Follows a game that runs as a program of its own by what it writes down.</summary>
internal static class ProgramLog
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>Returns once the log has that text. A game that does not get there is ended before the test fails.</summary>
    public static void Await(Process game, string log, string text)
    {
        var watch = Stopwatch.StartNew();
        while (!(File.Exists(log) && ReadShared(log).Contains(text)))
        {
            if (game.HasExited || watch.Elapsed > Patience)
            {
                game.Kill();
                game.WaitForExit();
                Assert.Fail($"The game does not get to \"{text}\"");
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
