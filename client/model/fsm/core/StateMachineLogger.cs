/*
 * Turns each event, change and entry into one line of text and keeps the lines in a queue, which
 * Dump joins from oldest to newest.
 */
namespace Brassfold.Common.Model.Fsm;

/// <summary>Keeps the latest actions of a state machine. They explain why an event was not handled.</summary>
public sealed class StateMachineLogger(int capacity)
{
    private readonly Queue<string> logs = [];

    public void LogEvent(EventArgs args, IState from, Type? to, bool inChange, bool inEnter) =>
        Append($"  Event '{args.Id}': {Pair(from, to)}", inChange, inEnter);

    public void LogChange(IState? from, Type to, bool inChange, bool inEnter) => Append($"  Change: {Pair(from, to)}", inChange, inEnter);

    public void LogEnter(IState state, bool inChange, bool inEnter) => Append($"  Enter: [{state.GetType().Name}]", inChange, inEnter);

    public string Dump() => string.Join("\r\n", logs);

    private static string Pair(IState? from, Type? to) => $"[{from?.GetType().Name ?? "null"}] -> [{to?.Name ?? "null"}]";

    private void Append(string line, bool inChange, bool inEnter)
    {
        logs.Enqueue(line + (inChange ? " -onchanged" : "") + (inEnter ? " -onenter" : ""));
        // An append adds one line, so removing one is enough to keep the limit: with capacity 2,
        // the third line pushes out the first.
        if (logs.Count > capacity) logs.Dequeue();
    }
}
