namespace Brassfold.Cinderlot.ViewModel;

public interface IClientSessionTimerViewModel
{
    /// <summary>The time when the timer ends, in local time.</summary>
    DateTime NextTickDateTime { get; }
}

/// <summary>View-model of a countdown to the next tick of a timer. The timer stops when the connection ends.</summary>
public sealed class ClientSessionTimerViewModel(ClientSessionTimer timer) : IClientSessionTimerViewModel
{
    public DateTime NextTickDateTime => timer.NextTickDateTime;
}
