namespace Brassfold.Common.Model.Logging;

/// <summary>The newest lines of every <see cref="PluginStatus"/>, for the developers' panel of failures.</summary>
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

    /// <summary>The oldest first.</summary>
    public static IReadOnlyList<string> GetCurrentLogs()
    {
        lock (Writing) return [.. Lines];
    }
}
