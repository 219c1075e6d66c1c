namespace Tarnel.Util.Polling;

/// <summary>One pass of polled work.</summary>
public delegate void DPollEvents();

/// <summary>Calls its subscribers on every pass.</summary>
public sealed class Poller(int pollingThreadSleep = Pollable.DefaultSleep, DPollEvents? pass = null) : Pollable(pollingThreadSleep)
{
    public event DPollEvents? Delegate = pass;

    protected override void PollEventsInternal() => Delegate?.Invoke();
}
