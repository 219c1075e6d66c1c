namespace Brassfold.Cinderlot.ViewModel;

public interface IClientSessionTimerViewModel
{
    /// <summary>The time when the timer ends, in local time.</summary>
    DateTime NextTickDateTime { get; }
}

/// <summary>View-model of a session timer, for a countdown.</summary>
public sealed class ClientSessionTimerViewModel(ClientSessionTimer timer) : IClientSessionTimerViewModel
{
    public DateTime NextTickDateTime => timer.NextTickDateTime;
}
