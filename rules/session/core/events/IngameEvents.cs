namespace Brassfold.Cinderlot.Lib;

/// <summary>The session's bus for moments that other rules react to, inside the request that caused them.</summary>
public sealed class IngameEvents
{
    public event Action<IngameEvent>? IngameEvent;

    public void Invoke(IngameEvent ingameEvent) => IngameEvent?.Invoke(ingameEvent);
}
