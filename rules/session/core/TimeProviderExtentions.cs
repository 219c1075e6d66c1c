namespace Brassfold.Cinderlot.Lib;

/// <summary>Reads the current time for the rules.</summary>
public static class TimeProviderExtentions
{
    /// <summary>The current time in UTC. Records and messages contain its ticks.</summary>
    public static DateTime UtcNow(this TimeProvider time) => time.GetUtcNow().UtcDateTime;
}
