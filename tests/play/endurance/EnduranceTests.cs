using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Plays the whole game at random. The test fails if the server rejects a call or if the client or the host logs an error.
/// </summary>
/// <remarks>
/// The environment variable <c>ENDURANCE_MINUTES</c> sets the minimum duration of the test, and <c>ENDURANCE_DICE</c> sets the random seed
/// of the first player. While the test runs, it writes its progress to <c>artifacts/endurance-SEED.txt</c>. If a simulated player fails, a
/// screenshot is saved in the same folder.
/// </remarks>
public sealed class EnduranceTests : IDisposable
{
    private const int MinWindows = 12;
    private const long MaxGrowth = 20 << 20;

    private static readonly string[] ExpectedFailures = [nameof(StreamProxy), "[Suppressed]", "RpcClient.OpenAsync"];

    private static readonly int[] ShortVisits = [80, 60], LongVisits = [60, 40, 100, 800];

    private static readonly string Folder = Directory.CreateDirectory(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts")).FullName;

    private static readonly double Minutes = Read("ENDURANCE_MINUTES");

    private static readonly int RandomSeed = (int)Read("ENDURANCE_DICE");

    private readonly ActionCoverage coverage = new();
    private readonly List<long> memory = [];
    private readonly List<string> failures = [];
    private readonly ConcurrentQueue<string> unobservedExceptions = [];
    private readonly long start = Stopwatch.GetTimestamp();
    private readonly ITestOutputHelper output;

    public EnduranceTests(ITestOutputHelper output)
    {
        this.output = output;

        // During a short run, other tests run at the same time and may cause unobserved exceptions.
        if (Minutes > 0) TaskScheduler.UnobservedTaskException += RecordUnobservedException;
    }

    public void Dispose() => TaskScheduler.UnobservedTaskException -= RecordUnobservedException;

    [Fact]
    public void After_random_clicks_and_texts_there_are_no_errors_and_client_and_server_have_the_same_data()
    {
        int randomSeed = RandomSeed;
        try
        {
            do
            {
                TryToPlay(randomSeed++);
                memory.Add(MeasureRemainingMemory());
                while (unobservedExceptions.TryDequeue(out string? failure)) Fail($"Unobserved exception: {failure}");
                Write($"{coverage.SeenWindows} windows, {memory[^1] >> 20} MiB left, {Environment.WorkingSet >> 20} MiB in all");
            }
            while (Stopwatch.GetElapsedTime(start).TotalMinutes < Minutes);
        }
        finally
        {
            Write($"{coverage}");
        }

        Assert.True(failures.Count == 0, string.Join("\n\n", failures));
        Assert.InRange(coverage.SeenWindows, MinWindows, int.MaxValue);

        // Compares with the memory after the second player, because the first player still fills the caches that all players share.
        Assert.InRange(memory[^1], 0, memory[Math.Min(1, memory.Count - 1)] + MaxGrowth);
    }

    private static double Read(string variable) =>
        double.TryParse(Environment.GetEnvironmentVariable(variable), CultureInfo.InvariantCulture, out double number) ? number : 0;

    private static long MeasureMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    /// <summary>
    /// Measures the memory that is still in use after a game has ended. If it is too much, waits up to a minute, because it may be released
    /// later.
    /// </summary>
    private long MeasureRemainingMemory()
    {
        long left = MeasureMemory();
        long expected = memory.Append(left).Min() + MaxGrowth;
        for (int tries = 0; left > expected && tries < 60; tries++)
        {
            Thread.Sleep(1000);
            left = MeasureMemory();
        }

        return left;
    }

    /// <summary>Simulates one player. An error ends only this player, so that one run of the test can find several errors.</summary>
    private void TryToPlay(int randomSeed)
    {
        try
        {
            Play(randomSeed);
        }
        catch (Exception failure)
        {
            Fail($"The random seed {randomSeed} ends with {failure}");
        }
    }

    private void Fail(string message)
    {
        failures.Add(message);
        Write(message);
    }

    /// <summary>
    /// Records an unobserved exception as an error. Ignores those of the test's own proxy, of failed attempts to connect, and of calls that
    /// ended with their connection.
    /// </summary>
    private void RecordUnobservedException(object? sender, UnobservedTaskExceptionEventArgs unobserved)
    {
        string failure = $"{unobserved.Exception}";
        if (!ExpectedFailures.Any(failure.Contains)) unobservedExceptions.Enqueue(failure);
    }

    /// <summary>
    /// Simulates one player on a separate host. The player restarts the game several times. In a long run, the last session is also long.
    /// </summary>
    private void Play(int randomSeed)
    {
        var world = randomSeed % 2 == 0 ? TestWorld.Town : TestWorld.Authored;
        using var host = new TestHost(world) { WithScreens = true, RandomSeed = randomSeed };
        TestClient game = StartingRecords.Create(host, randomSeed);
        host.Clock.Stop();
        var player = new RandomPlayer(game, new System.Random(randomSeed), coverage, () => StartingRecords.Reset(game, randomSeed));
        try
        {
            foreach (int actions in Minutes > 0 ? LongVisits : ShortVisits)
            {
                for (int action = 1; action <= actions; action++)
                {
                    player.Act();
                    if (action % 100 == 0)
                        Write($"Seed {randomSeed}, action {action}: {coverage.SeenWindows} windows, {MeasureMemory() >> 20} MiB");
                }

                player.Restart();
            }
        }
        catch
        {
            Write($"The last actions with the random seed {randomSeed}:\n{player.LastActions}");
            game.Stage.Display.SavePicture(Path.Combine(Folder, $"endurance-{randomSeed}.png"));
            throw;
        }
        finally
        {
            coverage.AddAction("logs in", host.Logins);
        }
    }

    private void Write(string line)
    {
        line = $"{Stopwatch.GetElapsedTime(start):h\\:mm\\:ss} {line}";
        output.WriteLine(line);
        File.AppendAllLines(Path.Combine(Folder, $"endurance-{RandomSeed}.txt"), [line]);
    }
}
