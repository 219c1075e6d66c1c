namespace Cinderlot.Engine.Platform;

/// <summary>
/// The system's time, whose local time keeps the offset that it had at the start. When summer time begins or ends during play,
/// the moments that the game has noted in local time stay as far away as they were.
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
