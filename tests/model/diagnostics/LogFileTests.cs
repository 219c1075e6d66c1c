using Brassfold.Common.Model.Logging;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Diagnostics;

public sealed class LogFileTests : IDisposable
{
    private const string Failure = "No response\n ---> Refused: no listener\n   at Connect()\n   at Send()";

    private readonly FakeTimeProvider clock = new();
    private readonly string path = Path.GetTempFileName();
    private readonly LogFile log;

    public LogFileTests() => log = new(path, clock);

    public void Dispose()
    {
        log.Dispose();
        File.Delete(path);
    }

    [Fact]
    public void The_stack_trace_of_a_repeated_failure_is_logged_again_only_after_a_pause()
    {
        foreach (int pause in (int[])[0, 11, 55, 61])
        {
            clock.Advance(TimeSpan.FromSeconds(pause));
            log.WriteLine(Failure);
            log.WriteLine("Trying again");
        }

        Assert.Equal(
            $"""
            {Failure}
            Trying again
            No response
             ---> Refused: no listener
            Trying again
            No response
             ---> Refused: no listener
            Trying again
            {Failure}
            Trying again

            """,
            Read());
    }

    [Fact]
    public void If_an_error_occurs_in_every_frame_the_log_file_still_contains_the_first_and_the_newest_lines()
    {
        log.WriteLine("The game begins");
        string failure = $"A view has failed{new string('Ж', 2500)}\n   at Draw()";
        for (int minute = 0; minute < 30; minute++)
        {
            for (int frame = 0; frame < 210; frame++) log.WriteLine(failure);
            clock.Advance(TimeSpan.FromMinutes(1));
        }

        log.WriteLine("The player has closed the window");

        string[] parts = Read().Split("\nLines were removed here to keep the log file small\n");
        Assert.Equal(2, parts.Length);
        Assert.All(parts, part => Assert.Contains(failure, part));
        Assert.StartsWith("The game begins\n", parts[0]);
        Assert.Contains("\n10 repeated failures were not logged\n", parts[1]);
        Assert.EndsWith("\nThe player has closed the window\n", parts[1]);
        Assert.DoesNotContain("\uFFFD", parts[0]); // The first part must not end in the middle of a character.
        Assert.InRange(new FileInfo(path).Length, 1, 9_000_000);
    }

    [Fact]
    public void Errors_that_differ_only_in_a_number_take_little_space_in_the_log_file()
    {
        string trace = string.Concat(Enumerable.Repeat("\n   at Draw()", 200));
        for (int frame = 0; frame < 3600; frame++) log.WriteLine($"{frame} is out of range{trace}");
        log.WriteLine(Failure);

        Assert.Contains(Failure, Read());
        Assert.InRange(new FileInfo(path).Length, 1, 300_000);
    }

    private string Read()
    {
        using var shared = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return shared.ReadToEnd().ReplaceLineEndings("\n");
    }
}
