using Microsoft.Extensions.Time.Testing;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>The game's clock: it moves by each frame's length and stands between frames. The host's never falls behind it.</summary>
internal sealed class SteppedClock : FakeTimeProvider, ITickable
{
    /// <summary>An odd one, so that a time which is shown in UTC or in the machine's zone is noticed.</summary>
    public static readonly TimeSpan ZoneOffset = new(hours: 3, minutes: 20, seconds: 0);

    // Spares the host a word in every frame.
    private static readonly TimeSpan HostsLead = TimeSpan.FromSeconds(1);

    private readonly HostProgram host;

    public SteppedClock(HostProgram host) : base(host.Now)
    {
        this.host = host;
        SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("Wasteland", ZoneOffset, null, null));
    }

    /// <summary>How many pauses and time limits have been begun.</summary>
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
        if (hostsLag > TimeSpan.Zero) host.Advance(hostsLag + HostsLead);

        // Real timers fire on other threads, so what waits for one goes on with the next frame and not in the middle of this.
        SynchronizationContext.SetSynchronizationContext(null);
        Advance(frame);
        Stage.Current.Enter();
    }
}
