namespace Cinderlot.Host.Records;

/// <summary>Decides at a start which of the two files goes on as the records.</summary>
/// <remarks>
/// Each change is in both before it is answered: first in the records, then in their copy. So either has all, unless a disk has ruined it
/// or the journal with its newest changes.
/// </remarks>
internal static class BetterFile
{
    // A copy that follows is a few starts behind at most, whatever has happened to it.
    private const uint MostBehind = 16 * RecordFiles.MostSkippedAtStart;

    /// <param name="records">The first file.</param>
    /// <param name="copy">The second.</param>
    /// <param name="tables">As this version of the host makes them.</param>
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

        // A close leaves both with the same number. So closed records with another one were put there by somebody.
        bool areOthers = records.Journal == JournalState.Merged || (uint)(records.LastChange - copy.LastChange) > MostBehind;
        return areOthers && copy.HasPlayers ? StartPlan.PutCopyAside : StartPlan.RenewCopy;

        // Another version of the host has other words and another number of steps. A wrong bit changes only one of them.
        bool HasWrongBit(FoundFile file, FoundFile other) => other.IsSound && other.FollowsChanges && other.Tables == tables
            && (file.Tables.Steps == tables.Steps) != (file.Tables.Words == tables.Words);
    }

    public static bool IsCopyNewer(FoundFile records, FoundFile copy) => copy.FollowsChanges && records.Journal switch
    {
        JournalState.Merged => copy.HasPlayers && !records.HasPlayers, // whoever puts older ones back wants them, but not empty ones
        JournalState.Unmerged => copy.LastChange > records.LastChange,
        JournalState.Lost => copy.LastChange >= records.LastChange, // they may lack something although they have its number
    };
}
