using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Cinderlot.Bench.Start;

/// <summary>A command that starts the game, with the measured start times.</summary>
internal sealed partial class Game(string name, string program, string[] arguments)
{
    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(3);

    private readonly List<double> seconds = [];
    private readonly List<double> work = [];

    /// <summary>Publishes the game of a checkout to a folder.</summary>
    public static void Publish(string checkout, string copy) =>
        Finish(Process.Start("dotnet", ["publish", "-c", "Release", "-v", "quiet", Path.Combine(checkout, "client/app"), "-o", copy]));

    /// <summary>
    /// Plays the first minutes of the game, until the player has reached the town and hired a hero, and saves this player in a folder.
    /// </summary>
    public void PlayFirstMinutes(string player) => Finish(Process.Start(program, [.. arguments, "--data", player, "--check", "town"]));

    /// <summary>Starts the game for a returning player and ends it when the town is displayed.</summary>
    public void Start(string player, bool counts = true)
    {
        string data = Directory.CreateTempSubdirectory("start").FullName;
        foreach (string file in Directory.GetFiles(player, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(data, Path.GetRelativePath(player, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        string log = Path.Combine(data, "game.log");
        File.Delete(log);
        var watch = Stopwatch.StartNew();
        using Process running = Process.Start(program, [.. arguments, "--data", data]);
        Match arrival;
        while (!(arrival = Arrival().Match(Read(log))).Success)
        {
            if (running.HasExited || watch.Elapsed > Timeout)
                throw new InvalidOperationException($"{name}: the game has not reached the town");
            Thread.Sleep(5);
        }

        if (counts)
        {
            seconds.Add(watch.Elapsed.TotalSeconds);
            work.Add(double.Parse(arrival.Groups[1].ValueSpan, CultureInfo.InvariantCulture));
        }

        running.Kill(entireProcessTree: true);
        running.WaitForExit();
        Directory.Delete(data, recursive: true);
    }

    public override string ToString() =>
        $"{name}: median {Median(seconds):F2} s, including {Median(work):F1} s of processor time of the game";

    // Matches the log entry that the game writes when the player has reached the town. The end of the entry is not matched, because older
    // versions of the game use other words there.
    [GeneratedRegex(@"DowntownState was reached after .* and (\S+) s of ")]
    private static partial Regex Arrival();

    private static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    private static string Read(string log)
    {
        if (!File.Exists(log)) return "";
        using var stream = new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private static void Finish(Process process)
    {
        using (process)
        {
            process.WaitForExit();
            if (process.ExitCode != 0) throw new InvalidOperationException($"{process.StartInfo.FileName} ended with {process.ExitCode}");
        }
    }
}
