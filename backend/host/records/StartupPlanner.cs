namespace Cinderlot.Host.Records;

/// <summary>Decides at startup and for repairs whether the host uses the main database file or its copy.</summary>
/// <remarks>
/// The host writes each change to the main file and then to the copy before it confirms the change. So both files are normally complete.
/// Exceptions are damaged files, files that the operator has replaced, and a copy that could not be updated, for example because the disk
/// was full.
/// </remarks>
internal static class StartupPlanner
{
    // A copy can lag behind by a few starts, each of which skips some change numbers. If the gap is larger, the copy belongs to a different
    // database.
    private const uint MaxCopyLag = 16 * RecordFiles.MaxSkippedAtStart;

    /// <param name="tables">The schema of this host's version, as <see cref="Schema.Describe"/> returns it.</param>
    public static StartupPlan Choose(FileInspection records, FileInspection copy, (int Version, string Statements) tables)
    {
        if (!records.Exists && !copy.Exists) return StartupPlan.CreateNew;

        bool areRecordsIntact = records.IsIntact && !HasFlippedBit(records, copy);
        bool isCopyComplete = copy.IsIntact && copy.HasChangeNumber && !HasFlippedBit(copy, records);
        if (!areRecordsIntact || IsCopyNewer(records, copy))
        {
            if (!isCopyComplete) return StartupPlan.Salvage;
            bool areEqual = areRecordsIntact && copy.LastChange == records.LastChange && copy.Journal != JournalState.Lost;
            return areEqual ? StartupPlan.UseEqualCopy : StartupPlan.UseCopy;
        }

        if (!isCopyComplete) return StartupPlan.RecreateCopy;
        if (copy.LastChange == records.LastChange)
        {
            bool areEqual = copy.TableSchema == records.TableSchema && copy.Journal != JournalState.Lost;
            return areEqual ? StartupPlan.KeepBoth : StartupPlan.RecreateCopy;
        }

        // A clean shutdown leaves the same change number in both files. If the main file was closed cleanly but has a different number, the
        // operator has replaced it, for example with a backup.
        bool isOtherDatabase = records.Journal == JournalState.Merged || (uint)(records.LastChange - copy.LastChange) > MaxCopyLag;
        return isOtherDatabase && copy.HasPlayers ? StartupPlan.QuarantineCopy : StartupPlan.RecreateCopy;

        // Detects a flipped bit in the schema of a file. The bit changes either the version or the CREATE statements, while a file of
        // another host version differs in both.
        bool HasFlippedBit(FileInspection file, FileInspection other) =>
            other.IsIntact && other.HasChangeNumber && other.TableSchema == tables
            && (file.TableSchema.Version == tables.Version) != (file.TableSchema.Statements == tables.Statements);
    }

    public static bool IsCopyNewer(FileInspection records, FileInspection copy) => copy.HasChangeNumber && records.Journal switch
    {
        // The operator may have restored an older main file on purpose. So the copy counts as newer only if the main file contains no
        // players.
        JournalState.Merged => copy.HasPlayers && !records.HasPlayers,
        JournalState.Unmerged => copy.LastChange > records.LastChange,
        // If both numbers are equal, the copy counts as newer, because a part of this change may have been lost with the journal.
        JournalState.Lost => copy.LastChange >= records.LastChange,
    };
}
