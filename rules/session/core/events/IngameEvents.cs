namespace Brassfold.Cinderlot.Lib;

/// <summary>Passes events of a session to the rules that react to them, within the same request.</summary>
public sealed class IngameEvents
{
    public event Action<IngameEvent>? IngameEvent;

    public void Invoke(IngameEvent ingameEvent) => IngameEvent?.Invoke(ingameEvent);
}
