using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Decides at a start which of the two files goes on as the records, and puts it in their place.</summary>
/// <remarks>
/// Each change is in both before it is answered: first in the records, then in their copy. So either has all, unless a disk has ruined it
/// or the journal with its newest changes. No journal goes before the better file is in its place.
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
        // Should one of them fail, nobody may still have the other open.
        FoundFile[] found = Task.WhenAll(((string[])[file, copyFile]).Select(each => Task.Run(() => FoundFile.Examine(each))))
            .GetAwaiter().GetResult();
        (FoundFile records, FoundFile copy) = (found[0], found[1]);
        isCopyEqual = false;
        using SqliteConnection fresh = Sql.Open("", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
        Schema.Upgrade(fresh);
        if (!records.Exists && !copy.Exists)
        {
            if (!mayBegin) throw new IOException($"{file} is out of reach");
            fresh.CopyInto(file + ".new");
            File.Move(file + ".new", file); // whole at once, and never over records that were only out of reach
            return null;
        }

        // Older hosts made their copy once a day, and left numbers above 0.
        bool isCopyWhole = copy.IsSound && copy.LastChange < 0;

        bool hasWrongWords = isCopyWhole && records.Tables != copy.Tables && copy.Tables == Schema.Describe(fresh);
        if (hasWrongWords) records = records with { IsSound = false };

        // Without their journal the records may lack something although they have the number of the last change.
        bool isCopyNewer = copy.LastChange < 0 && records.Journal switch
        {
            JournalState.Merged => copy.HasPlayers && !records.HasPlayers, // whoever puts older ones back wants them, but not empty ones
            JournalState.Unmerged => copy.LastChange > records.LastChange,
            _ => copy.LastChange >= records.LastChange,
        };

        if (records.IsSound && !isCopyNewer)
        {
            isCopyEqual = isCopyWhole && copy.Tables == records.Tables
                && copy.LastChange == records.LastChange && copy.Journal != JournalState.Lost;
            if (isCopyWhole && copy.HasPlayers && (uint)(records.LastChange - copy.LastChange) > MostBehind)
                Aside.Move(copyFile, Aside.NameFor(file, "replaced"));
            return null;
        }

        string aside = Aside.NameFor(file, "damaged");
        bool isRestored = true;
        if (!isCopyWhole)
        {
            isRestored = fresh.GatherInto(isCopyNewer ? [copyFile, file] : [file, copyFile]);
            fresh.CopyInto(copyFile, aside + ".copy");
        }

        Aside.Move(file, aside);
        using (SqliteConnection better = Sql.Open(copyFile)) better.Execute($"PRAGMA journal_mode = DELETE");
        FileRetry.Change(() => File.Move(copyFile, file));

        // If they were only being opened or closed when the host was killed, they had everything, too.
        if (!isCopyWhole || !records.IsSound || copy.LastChange != records.LastChange)
            return new(records.Exists ? aside : null, isRestored);
        Aside.Delete(aside);
        return null;
    }
}
