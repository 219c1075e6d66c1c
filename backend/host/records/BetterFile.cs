using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Decides at a start which of the two files goes on as the records, and puts it in their place.</summary>
/// <remarks>
/// Each change is in both before it is answered: first in the records, then in their copy. So either has all, unless a disk has ruined it or
/// the journal with its newest changes. No journal goes before the better file is in its place.
/// </remarks>
internal static class BetterFile
{
    // A copy that follows is a few starts behind at most, whatever has happened to it.
    private const uint MostBehind = 16 * RecordFiles.MostSkippedAtStart;

    /// <param name="file">Of the records. Nobody may have it open, nor the copy.</param>
    /// <param name="copyFile">Of their copy.</param>
    /// <param name="mayBegin">Whether there may never have been any records.</param>
    /// <param name="isCopyEqual">Whether the copy can go on as it is.</param>
    /// <returns>What was done about damage; null if there was none.</returns>
    public static Rescue? PutInPlace(string file, string copyFile, bool mayBegin, out bool isCopyEqual)
    {
        Task<FoundFile> other = Task.Run(() => FoundFile.Examine(copyFile));
        FoundFile records = FoundFile.Examine(file), copy = other.GetAwaiter().GetResult();
        isCopyEqual = false;
        if (!records.Exists && !copy.Exists)
        {
            if (!mayBegin) throw new IOException($"{file} is out of reach");
            Sql.Open(file, SqliteOpenMode.ReadWriteCreate).Dispose();
            return null;
        }

        // Older hosts made their copy once a day.
        bool isCopyWhole = copy.IsSound && copy.Journal != JournalState.Lost && copy.LastChange < 0;

        // The records are closed first and opened first. So beside a closed copy they lack nothing.
        bool isDamaged = !records.IsSound
            || (records.Journal == JournalState.Lost && copy is { Exists: true, Journal: not JournalState.Merged });

        // Whoever puts older records back wants them, but nobody wants empty ones.
        bool isNewer = records.Journal == JournalState.Unmerged
            ? copy.LastChange > records.LastChange
            : copy.HasPlayers && !records.HasPlayers;

        bool isCopyBetter = isCopyWhole && (isDamaged || isNewer);
        if (!isDamaged && !isCopyBetter)
        {
            isCopyEqual = isCopyWhole && copy.LastChange == records.LastChange;
            if (isCopyWhole && copy.HasPlayers && (uint)(records.LastChange - copy.LastChange) > MostBehind)
                Aside.Move(copyFile, Aside.NameFor(file, "replaced"));
            return null;
        }

        string aside = Aside.NameFor(file, "damaged");
        bool isRestored = true;
        if (!isCopyBetter)
        {
            bool isCopyNewer = records.Journal == JournalState.Lost && copy.LastChange < 0;
            using SqliteConnection left = Sql.Open("", SqliteOpenMode.ReadWriteCreate);
            isRestored = left.GatherInto(isCopyNewer ? [copyFile, file] : [file, copyFile]);
            left.CopyInto(copyFile, aside + ".copy");
        }

        Aside.Move(file, aside);
        using (SqliteConnection better = Sql.Open(copyFile)) better.Execute($"PRAGMA journal_mode = DELETE");
        FileRetry.Change(() => File.Move(copyFile, file));
        return new(records.Exists ? aside : null, isRestored);
    }
}
