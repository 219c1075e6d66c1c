using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine.Tests;

public sealed class ComputerTests
{
    [Fact]
    public void An_error_while_writing_the_log_is_ignored()
    {
        using var stage = new Stage(new() { LogOutput = new FullDisk() });
        List<string> events = [];
        stage.Logger.Received += (condition, _, _) => events.Add(condition);

        stage.Logger.Write(LogType.Log, "all is well");

        Assert.Equal(["all is well"], events);
    }

    [Fact]
    public void Waiting_times_do_not_change_when_daylight_saving_time_ends_during_the_game()
    {
        var system = new MovedClock { Offset = TimeSpan.FromHours(2) };
        var game = new SteadyLocalTime(system);
        DateTime carIsBack = game.GetLocalNow().DateTime.AddMinutes(10);

        system.Offset = TimeSpan.FromHours(1);

        Assert.Equal(TimeSpan.FromMinutes(10), carIsBack - game.GetLocalNow().DateTime);
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    private sealed class MovedClock : TimeProvider
    {
        public TimeSpan Offset { get; set; }

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("here", Offset, "here", "here");

        public override DateTimeOffset GetUtcNow() => new(2026, 10, 25, 0, 55, 0, TimeSpan.Zero);
    }
}
