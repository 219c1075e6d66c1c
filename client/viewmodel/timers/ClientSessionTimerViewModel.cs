namespace Brassfold.Cinderlot.ViewModel;

public interface IClientSessionTimerViewModel
{
    /// <summary>In local time.</summary>
    DateTime NextTickDateTime { get; }
}

/// <summary>A session timer for a countdown widget.</summary>
public sealed class ClientSessionTimerViewModel(ClientSessionTimer timer) : IClientSessionTimerViewModel
{
    public DateTime NextTickDateTime => timer.NextTickDateTime;
}
