namespace Cinderlot.Host.Records;

/// <summary>What became of the journal in which a file keeps its newest changes while it is open.</summary>
internal enum JournalState
{
    /// <summary>They went into the file when it was closed.</summary>
    Merged,

    /// <summary>A crash has left some there.</summary>
    Unmerged,

    /// <summary>There should be some. It is missing, empty or torn at its beginning.</summary>
    Lost,
}
