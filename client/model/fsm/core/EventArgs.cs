namespace Brassfold.Common.Model.Fsm;

/// <summary>An event for a state machine. Compare events with <see cref="Is"/>, which checks only the ID.</summary>
public class EventArgs(string id)
{
    public string Id { get; } = id;

    public bool Is(EventArgs other) => Id == other.Id;
}
