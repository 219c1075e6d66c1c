namespace Cinderlot.Engine.Platform;

/// <summary>
/// Provides the system's time, but always uses the difference between local time and UTC that applied when the game started. Therefore, the
/// beginning or end of summer time does not shift times that the game has stored in local time.
/// </summary>
public sealed class SteadyLocalTime(TimeProvider system) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone { get; } = FixedZone(system.GetLocalNow().Offset);

    public override long TimestampFrequency => system.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => system.GetUtcNow();

    public override long GetTimestamp() => system.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        system.CreateTimer(callback, state, dueTime, period);

    private static TimeZoneInfo FixedZone(TimeSpan offset) => TimeZoneInfo.CreateCustomTimeZone("start", offset, "start", "start");
}
