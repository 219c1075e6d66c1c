namespace Tarnel.Util.Polling;

/// <summary>Does regular work. A <see cref="Poller"/> calls it at every poll.</summary>
public delegate void DPollEvents();

/// <summary>Calls its subscribers repeatedly, so that they can do regular work.</summary>
public sealed class Poller(int pollingThreadSleep = Pollable.DefaultSleep, DPollEvents? pass = null) : Pollable(pollingThreadSleep)
{
    public event DPollEvents? Delegate = pass;

    protected override void PollEventsInternal() => Delegate?.Invoke();
}
