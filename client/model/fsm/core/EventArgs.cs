namespace Brassfold.Common.Model.Fsm;

/// <summary>An event raised on a state machine. Events are told apart by their id alone.</summary>
public class EventArgs(string id)
{
    public string Id { get; } = id;

    public bool Is(EventArgs other) => Id == other.Id;
}
