namespace Cinderlot.Host.Records;

/// <summary>The state of a database file's journal. This write-ahead log contains the newest changes while the file is open.</summary>
internal enum JournalState
{
    /// <summary>The file was closed cleanly and contains all changes.</summary>
    Merged,

    /// <summary>The file was not closed cleanly. Its journal contains changes that the file may not contain yet.</summary>
    Unmerged,

    /// <summary>The file was not closed cleanly, but its journal is missing, empty or damaged from the first page on.</summary>
    Lost,
}
