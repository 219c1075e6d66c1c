namespace Cinderlot.Host.Records;

/// <summary>Decides at startup whether the host uses the main database file or its copy.</summary>
/// <remarks>
/// The host writes each change to the main file and then to the copy before it confirms the change. So both files are complete, unless the
/// disk has damaged one of them or its journal.
/// </remarks>
internal static class BetterFile
{
    // A copy can lag behind by a few starts, each of which skips some change numbers. If the gap is larger, the copy belongs to a different
    // database.
    private const uint MostBehind = 16 * RecordFiles.MostSkippedAtStart;

    /// <param name="tables">The schema of this host's version, as <see cref="Schema.Describe"/> returns it.</param>
    public static StartPlan Choose(FoundFile records, FoundFile copy, (int Steps, string Words) tables)
    {
        if (!records.Exists && !copy.Exists) return StartPlan.Begin;

        bool areSound = records.IsSound && !HasWrongBit(records, copy);
        bool isCopyWhole = copy.IsSound && copy.FollowsChanges && !HasWrongBit(copy, records);
        if (!areSound || IsCopyNewer(records, copy))
        {
            if (!isCopyWhole) return StartPlan.Gather;
            bool areEqual = areSound && copy.LastChange == records.LastChange && copy.Journal != JournalState.Lost;
            return areEqual ? StartPlan.TakeEqualCopy : StartPlan.TakeCopy;
        }

        if (!isCopyWhole) return StartPlan.RenewCopy;
        if (copy.LastChange == records.LastChange)
            return copy.Tables == records.Tables && copy.Journal != JournalState.Lost ? StartPlan.KeepBoth : StartPlan.RenewCopy;

        // A clean shutdown leaves the same change number in both files. If the main file was closed cleanly but has a different number, the
        // operator has replaced it, for example with a backup.
        bool areOthers = records.Journal == JournalState.Merged || (uint)(records.LastChange - copy.LastChange) > MostBehind;
        return areOthers && copy.HasPlayers ? StartPlan.PutCopyAside : StartPlan.RenewCopy;

        // Detects a flipped bit in the schema: it changes only one of the two values, while a file of another host version differs in both.
        bool HasWrongBit(FoundFile file, FoundFile other) => other.IsSound && other.FollowsChanges && other.Tables == tables
            && (file.Tables.Steps == tables.Steps) != (file.Tables.Words == tables.Words);
    }

    public static bool IsCopyNewer(FoundFile records, FoundFile copy) => copy.FollowsChanges && records.Journal switch
    {
        JournalState.Merged => copy.HasPlayers && !records.HasPlayers, // the operator has restored an older file, unless the file is empty
        JournalState.Unmerged => copy.LastChange > records.LastChange,
        JournalState.Lost => copy.LastChange >= records.LastChange, // also if equal: the lost journal may have contained this change
    };
}
