using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Decides at a start which of the two files goes on as the records, and puts it in their place.</summary>
/// <remarks>
/// Each change is in both before it is answered: first in the records, then in their copy. So either has all, unless a disk has ruined it or
/// the journal with its newest changes. No journal goes before the better file is in its place.
/// </remarks>
internal static class BetterFile
{
    // A copy that follows is this many changes behind at most, whatever has happened to it.
    private const uint Reach = 1 << 16;

    /// <param name="records">Nobody may have them open, nor their copy.</param>
    /// <param name="copy">The file that follows them.</param>
    /// <param name="mayBegin">Whether there may never have been any records.</param>
    /// <param name="isCopyEqual">Whether the copy can go on as it is.</param>
    /// <returns>What was done about damage; null if there was none.</returns>
    public static Rescue? PutInPlace(string records, string copy, bool mayBegin, out bool isCopyEqual)
    {
        Task<FoundFile> other = Task.Run(() => FoundFile.Examine(copy));
        FoundFile first = FoundFile.Examine(records), second = other.GetAwaiter().GetResult();
        isCopyEqual = false;
        if (!first.Exists && !second.Exists)
        {
            if (!mayBegin) throw new IOException($"{records} is out of reach");
            Sql.Open(records, SqliteOpenMode.ReadWriteCreate).Dispose();
            return null;
        }

        // While they are being opened, neither journal has any change yet.
        bool isDamaged = !first.IsSound || (first.Journal == LeftJournal.Lost && second.Journal != LeftJournal.Merged);

        // Older hosts made their copy once a day.
        bool isCopyWhole = second.IsSound && second.Journal != LeftJournal.Lost && second.Number < 0;
        bool isCopyBetter = isCopyWhole && (isDamaged || (first.Journal == LeftJournal.Left
            ? second.Number > first.Number
            : second.HasPlayers && !first.HasPlayers)); // whoever puts older records back wants them, but nobody wants empty ones
        if (!isDamaged && !isCopyBetter)
        {
            isCopyEqual = isCopyWhole && second.Number == first.Number;
            if (isCopyWhole && second.HasPlayers && (uint)(first.Number - second.Number) > Reach)
                Aside.Move(copy, Aside.NameFor(records, "replaced"));
            return null;
        }

        string aside = Aside.NameFor(records, "damaged");
        bool isRestored = true;
        if (!isCopyBetter)
        {
            using SqliteConnection left = Sql.Open("", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
            isRestored = left.GatherInto(first.Journal == LeftJournal.Lost ? [copy, records] : [records, copy]);
            Aside.Move(copy, aside + ".copy");
            left.CopyInto(copy);
        }

        Aside.Move(records, aside);
        using (SqliteConnection better = Sql.Open(copy)) better.Execute($"PRAGMA journal_mode = DELETE");
        HeldFile.Change(() => File.Move(copy, records));
        return new(first.Exists ? aside : null, isRestored);
    }
}
