using Microsoft.Extensions.Time.Testing;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>The game's clock, which moves only by the length of each frame. The host's clock is never behind it.</summary>
internal sealed class SteppedClock : FakeTimeProvider, ITickable
{
    /// <summary>An unusual offset, so that tests notice times that are shown in UTC or in the computer's time zone.</summary>
    public static readonly TimeSpan ZoneOffset = new(hours: 3, minutes: 20, seconds: 0);

    // When the host's clock is behind, it is moved ahead by this additional time. It then needs no change for many frames, which saves
    // time.
    private static readonly TimeSpan HostOffset = TimeSpan.FromSeconds(1);

    private readonly HostProgram host;

    public SteppedClock(HostProgram host) : base(host.Now)
    {
        this.host = host;
        SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("Wasteland", ZoneOffset, null, null));
    }

    /// <summary>The number of pauses and timeouts that have been started.</summary>
    public int TimersSet { get; private set; }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        TimersSet++;
        return base.CreateTimer(callback, state, dueTime, period);
    }

    public void Tick()
    {
        TimeSpan frame = TimeSpan.FromSeconds(Stage.Current.Clock.RealDelta);
        TimeSpan hostsLag = GetUtcNow() + frame - host.Now;
        if (hostsLag > TimeSpan.Zero) host.Advance(hostsLag + HostOffset);

        // Real timers run on other threads. So code that waits for a timer must continue in the next frame, not in the middle of this one.
        SynchronizationContext.SetSynchronizationContext(null);
        Advance(frame);
        Stage.Current.Enter();
    }
}
