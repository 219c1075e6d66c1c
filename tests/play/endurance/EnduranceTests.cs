using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Random play over the whole game. Whatever the server refuses and whatever anybody logs as an error fails it.</summary>
/// <remarks>
/// With a number of minutes in the environment variable <c>ENDURANCE_MINUTES</c> it plays that long, and with one in
/// <c>ENDURANCE_DICE</c> it plays otherwise. Its diary, which grows while it plays, is <c>artifacts/endurance-DICE.txt</c>;
/// beside it lies a picture of each screen on which a life has ended.
/// </remarks>
public sealed class EnduranceTests : IDisposable
{
    private const int LeastWindows = 12;
    private const long MostGrowth = 20 << 20;

    private static readonly string[] GivenUp = [nameof(StreamProxy), "[Suppressed]", "RpcClient.OpenAsync"];

    private static readonly int[] ShortVisits = [80, 60], LongVisits = [60, 40, 100, 800];

    private static readonly string Folder = Directory.CreateDirectory(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts")).FullName;

    private static readonly double Minutes = Read("ENDURANCE_MINUTES");

    private static readonly int Dice = (int)Read("ENDURANCE_DICE");

    private readonly Atlas atlas = new();
    private readonly List<long> memory = [];
    private readonly List<string> failures = [];
    private readonly ConcurrentQueue<string> unseenFailures = [];
    private readonly long start = Stopwatch.GetTimestamp();
    private readonly ITestOutputHelper output;

    public EnduranceTests(ITestOutputHelper output)
    {
        this.output = output;

        // A short run has other tests beside it, which may break off what they like.
        if (Minutes > 0) TaskScheduler.UnobservedTaskException += NoteUnseenFailure;
    }

    public void Dispose() => TaskScheduler.UnobservedTaskException -= NoteUnseenFailure;

    [Fact]
    public void Whatever_is_pressed_dragged_or_typed_anywhere_the_server_refuses_nothing_and_agrees_in_the_end()
    {
        int dice = Dice;
        try
        {
            do
            {
                TryToPlay(dice++);
                memory.Add(MeasureWhatIsLeft());
                while (unseenFailures.TryDequeue(out string? failure)) Fail($"Nobody looked at {failure}");
                Write($"{atlas.WindowsSeen} windows, {memory[^1] >> 20} MiB left, {Environment.WorkingSet >> 20} MiB in all");
            }
            while (Stopwatch.GetElapsedTime(start).TotalMinutes < Minutes);
        }
        finally
        {
            Write($"{atlas}");
        }

        Assert.True(failures.Count == 0, string.Join("\n\n", failures));
        Assert.InRange(atlas.WindowsSeen, LeastWindows, int.MaxValue);

        // The first player warms the caches that all share.
        Assert.InRange(memory[^1], 0, memory[Math.Min(1, memory.Count - 1)] + MostGrowth);
    }

    private static double Read(string variable) =>
        double.TryParse(Environment.GetEnvironmentVariable(variable), CultureInfo.InvariantCulture, out double number) ? number : 0;

    private static long MeasureMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    /// <summary>A call that was cut off may hold its whole game until it times out.</summary>
    private long MeasureWhatIsLeft()
    {
        long left = MeasureMemory();
        long expected = memory.Append(left).Min() + MostGrowth;
        for (int tries = 0; left > expected && tries < 60; tries++)
        {
            Thread.Sleep(1000);
            left = MeasureMemory();
        }

        return left;
    }

    /// <summary>A fault ends only its player's life, so that one run finds many.</summary>
    private void TryToPlay(int dice)
    {
        try
        {
            Play(dice);
        }
        catch (Exception failure)
        {
            Fail($"The dice {dice} end with {failure}");
        }
    }

    private void Fail(string complaint)
    {
        failures.Add(complaint);
        Write(complaint);
    }

    /// <summary>Without those of the test's own line, and of what is given up with a connection or before there is one.</summary>
    private void NoteUnseenFailure(object? sender, UnobservedTaskExceptionEventArgs unobserved)
    {
        string failure = $"{unobserved.Exception}";
        if (!GivenUp.Any(failure.Contains)) unseenFailures.Enqueue(failure);
    }

    /// <summary>One player on a host of his own, who starts the program a few times. In a long run his last visit is long too.</summary>
    private void Play(int dice)
    {
        using var host = new TestHost(dice % 2 == 0 ? TestWorld.Town : TestWorld.Authored) { WithScreens = true, Dice = dice };
        TestClient game = Lives.Begin(host, dice);
        host.Clock.Stop();
        var wanderer = new Wanderer(game, new System.Random(dice), atlas, () => Lives.BeginAgain(game, dice));
        try
        {
            foreach (int deeds in Minutes > 0 ? LongVisits : ShortVisits)
            {
                for (int deed = 1; deed <= deeds; deed++)
                {
                    wanderer.Act();
                    if (deed % 100 == 0) Write($"Dice {dice}, deed {deed}: {atlas.WindowsSeen} windows, {MeasureMemory() >> 20} MiB");
                }

                wanderer.Restart();
            }
        }
        catch
        {
            Write($"With the dice {dice} he did this last:\n{wanderer.Story}");
            game.Stage.Display.SavePicture(Path.Combine(Folder, $"endurance-{dice}.png"));
            throw;
        }
        finally
        {
            atlas.NoteDeed("logs in", host.Logins);
        }
    }

    private void Write(string line)
    {
        line = $"{Stopwatch.GetElapsedTime(start):h\\:mm\\:ss} {line}";
        output.WriteLine(line);
        File.AppendAllLines(Path.Combine(Folder, $"endurance-{Dice}.txt"), [line]);
    }
}
