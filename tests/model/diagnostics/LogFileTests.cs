using Brassfold.Common.Model.Logging;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Diagnostics;

public sealed class LogFileTests : IDisposable
{
    private const string Failure = "No answer\n ---> Refused: nobody listens\n   at Dial()\n   at Ask()";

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
    public void A_failure_is_told_in_full_once_and_again_when_all_was_well_for_a_while()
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
            No answer
             ---> Refused: nobody listens
            Trying again
            No answer
             ---> Refused: nobody listens
            Trying again
            {Failure}
            Trying again

            """,
            Read());
    }

    [Fact]
    public void What_fails_in_each_frame_pushes_out_neither_the_beginning_nor_itself_in_full_nor_the_newest_lines()
    {
        log.WriteLine("The game begins");
        string failure = $"A view has failed{new string('Ж', 2500)}\n   at Draw()";
        for (int minute = 0; minute < 30; minute++)
        {
            for (int frame = 0; frame < 210; frame++) log.WriteLine(failure);
            clock.Advance(TimeSpan.FromMinutes(1));
        }

        log.WriteLine("The player has closed the window");

        string[] parts = Read().Split("\nWhat stood here was left out to keep the log small\n");
        Assert.Equal(2, parts.Length);
        Assert.All(parts, part => Assert.Contains(failure, part));
        Assert.StartsWith("The game begins\n", parts[0]);
        Assert.Contains("\n10 repeated failures were left out\n", parts[1]);
        Assert.EndsWith("\nThe player has closed the window\n", parts[1]);
        Assert.DoesNotContain("\uFFFD", parts[0]); // half a letter
        Assert.InRange(new FileInfo(path).Length, 1, 9_000_000);
    }

    [Fact]
    public void What_fails_in_each_frame_with_another_number_takes_little_room_and_hides_no_other_failure()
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
