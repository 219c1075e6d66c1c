namespace Cinderlot.Host.Records;

/// <summary>Decides at startup whether the records or their copy are used.</summary>
/// <remarks>
/// Each change is written to both files before it is acknowledged: first to the records, then to their copy. So either file is complete,
/// unless the disk has damaged it or its journal.
/// </remarks>
internal static class BetterFile
{
    // The copy of these records lags behind by a few startups at most, each of which skips up to MostSkippedAtStart numbers. A larger gap
    // means that it belongs to other records.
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

        // A clean shutdown leaves the same change number in both files. So cleanly closed records with a different one, such as a restored
        // backup, were put there by somebody.
        bool areOthers = records.Journal == JournalState.Merged || (uint)(records.LastChange - copy.LastChange) > MostBehind;
        return areOthers && copy.HasPlayers ? StartPlan.PutCopyAside : StartPlan.RenewCopy;

        // Detects a flipped bit in the schema: a file of another host version differs in both values, a flipped bit changes only one.
        bool HasWrongBit(FoundFile file, FoundFile other) => other.IsSound && other.FollowsChanges && other.Tables == tables
            && (file.Tables.Steps == tables.Steps) != (file.Tables.Words == tables.Words);
    }

    public static bool IsCopyNewer(FoundFile records, FoundFile copy) => copy.FollowsChanges && records.Journal switch
    {
        JournalState.Merged => copy.HasPlayers && !records.HasPlayers, // older records were restored on purpose, unless they are empty
        JournalState.Unmerged => copy.LastChange > records.LastChange,
        JournalState.Lost => copy.LastChange >= records.LastChange, // also if equal: part of that change may be in the lost journal
    };
}
