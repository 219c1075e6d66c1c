namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Keeps the last crafts. The shop uses them to find out which materials the player needs.</summary>
public sealed class CraftHistoryLog(int capacity, IEnumerable<LogEntry>? entries = null)
{
    private readonly Queue<LogEntry> queue = new(entries?.Take(capacity) ?? []);

    /// <summary>The crafts, oldest first.</summary>
    public IReadOnlyCollection<LogEntry> LogEntries => queue;

    public void Add(LogEntry entry)
    {
        if (queue.Count > 0 && queue.Count == capacity) queue.Dequeue();
        queue.Enqueue(entry);
    }
}
