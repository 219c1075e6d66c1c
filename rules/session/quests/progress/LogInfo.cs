namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The text keys of a quest's entry in the log.</summary>
public sealed record LogInfo(string Title, string Description, string Location)
{
    /// <summary>A later entry replaces only the texts that it has.</summary>
    public static LogInfo? Fill(LogInfo? target, LogInfo? other) => target is null || other is null
        ? target ?? other
        : new(Later(target.Title, other.Title), Later(target.Description, other.Description), Later(target.Location, other.Location));

    private static string Later(string earlier, string later) => string.IsNullOrEmpty(later) ? earlier : later;
}
