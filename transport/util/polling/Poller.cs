namespace Tarnel.Util.Polling;

/// <summary>Does the work of one poll.</summary>
public delegate void DPollEvents();

/// <summary>Calls its subscribers with every poll.</summary>
public sealed class Poller(int pollingThreadSleep = Pollable.DefaultSleep, DPollEvents? pass = null) : Pollable(pollingThreadSleep)
{
    public event DPollEvents? Delegate = pass;

    protected override void PollEventsInternal() => Delegate?.Invoke();
}
