namespace Brassfold.Common.Model.Fsm;

/// <summary>An event for a state machine. Events with the same ID are equal.</summary>
public class EventArgs(string id)
{
    public string Id { get; } = id;

    public bool Is(EventArgs other) => Id == other.Id;
}
