namespace Cinderlot.Host.Records;

/// <summary>The state of a file's journal, SQLite's write-ahead log, which holds the newest changes while the file is open.</summary>
internal enum JournalState
{
    /// <summary>The file was closed cleanly, and all changes are in it.</summary>
    Merged,

    /// <summary>A crash has left changes that are not in the file yet.</summary>
    Unmerged,

    /// <summary>The file was not closed cleanly, but its journal is missing, empty or damaged from the beginning.</summary>
    Lost,
}
