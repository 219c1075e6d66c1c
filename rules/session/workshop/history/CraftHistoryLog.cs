namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Stores what the player has crafted recently. The shop uses this history to find out which materials he needs.</summary>
public sealed class CraftHistoryLog(int capacity, IEnumerable<LogEntry>? entries = null)
{
    private readonly Queue<LogEntry> queue = new(entries?.Take(capacity) ?? []);

    /// <summary>The entries of the history, oldest first.</summary>
    public IReadOnlyCollection<LogEntry> LogEntries => queue;

    public void Add(LogEntry entry)
    {
        if (queue.Count > 0 && queue.Count == capacity) queue.Dequeue();
        queue.Enqueue(entry);
    }
}
