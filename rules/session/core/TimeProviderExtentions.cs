namespace Brassfold.Cinderlot.Lib;

/// <summary>The clock as the rules read it.</summary>
public static class TimeProviderExtentions
{
    /// <summary>The present moment as a UTC date, whose ticks go into saves and messages.</summary>
    public static DateTime UtcNow(this TimeProvider time) => time.GetUtcNow().UtcDateTime;
}
