namespace Tarnel.Util;

/// <summary>Runs every callback immediately on the calling thread.</summary>
public sealed class DummySynchronizationContext : SynchronizationContext
{
    public override void Post(SendOrPostCallback d, object? state) => d(state);

    public override void Send(SendOrPostCallback d, object? state) => d(state);
}
