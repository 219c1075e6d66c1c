namespace Brassfold.Cinderlot.ViewModel;

public interface IClientSessionTimerViewModel
{
    /// <summary>The time when the timer ends, in local time.</summary>
    DateTime NextTickDateTime { get; }
}

/// <summary>Provides the end of a session timer for a countdown on the screen.</summary>
public sealed class ClientSessionTimerViewModel(ClientSessionTimer timer) : IClientSessionTimerViewModel
{
    public DateTime NextTickDateTime => timer.NextTickDateTime;
}
