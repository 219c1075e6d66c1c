namespace Brassfold.Common.Model.Logging;

/// <summary>
/// Keeps the latest log lines of all components that have a <see cref="PluginStatus"/>. A developer panel shows these lines.
/// </summary>
public static class PluginStatusLogger
{
    private const int LOGS_COUNT = 15;

    private static readonly Queue<string> Lines = [];
    private static readonly Lock Writing = new();

    public static void Log(string message)
    {
        lock (Writing)
        {
            Lines.Enqueue(message);
            if (Lines.Count > LOGS_COUNT) Lines.Dequeue();
        }
    }

    /// <summary>Returns the latest lines of all components, starting with the oldest.</summary>
    public static IReadOnlyList<string> GetCurrentLogs()
    {
        lock (Writing) return [.. Lines];
    }
}
