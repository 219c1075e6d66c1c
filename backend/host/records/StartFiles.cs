using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Puts the better of the two files in the place of the records. Nobody may have either open.</summary>
internal static class StartFiles
{
    /// <param name="lastChange">The number of the last change that this host knows of; 0 at its first start. Receives the new one.</param>
    /// <param name="isCopyEqual">Whether the copy can go on as it is.</param>
    /// <returns>What became of damaged, missing or replaced records; null if there were none.</returns>
    public static Rescue? PutInPlace(string file, string copyFile, ref int lastChange, out bool isCopyEqual)
    {
        // WhenAll waits for both even if one fails, so neither file stays open.
        FoundFile[] found = Task.WhenAll(((string[])[file, copyFile]).Select(each => Task.Run(() => FoundFile.Examine(each))))
            .GetAwaiter().GetResult();
        (FoundFile records, FoundFile copy) = (found[0], found[1]);
        using SqliteConnection fresh = Sql.Open("file:", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
        Schema.Upgrade(fresh);

        StartPlan plan = BetterFile.Choose(records, copy, Schema.Describe(fresh));
        isCopyEqual = plan == StartPlan.KeepBoth;
        bool takesCopy = plan is StartPlan.TakeCopy or StartPlan.TakeEqualCopy;
        Schema.CheckVersion((takesCopy ? copy : records).Tables.Steps);

        string aside = Aside.NameFor(file, plan == StartPlan.PutCopyAside ? "replaced" : "damaged");
        bool isBehind = records is { IsSound: false, FollowsChanges: true } && copy.LastChange < records.LastChange;
        Recovery recovery = isBehind || copy.Journal == JournalState.Lost ? Recovery.Earlier : Recovery.Whole;
        switch (plan)
        {
            case StartPlan.KeepBoth or StartPlan.RenewCopy:
                return null;
            case StartPlan.PutCopyAside:
                try
                {
                    MergeJournal(copyFile); // whoever puts it back takes the one file that the log names
                }
                catch (SqliteException)
                {
                    // The disk has no room for that. The journal goes along.
                }

                Aside.Move(copyFile, aside);
                return new(aside, Recovery.Replaced);
            case StartPlan.Begin:
                if (lastChange != 0) throw new IOException($"{file} has disappeared");
                fresh.CopyInto(file + ".new");
                Aside.MoveJournals(file, aside); // SQLite would replay orphaned journals into the new file
                File.Move(file + ".new", file); // atomic, and throws if the records have reappeared
                return null;
            case StartPlan.Gather:
                recovery = fresh.GatherInto(BetterFile.IsCopyNewer(records, copy) ? [copyFile, file] : [file, copyFile]);

                // If a file looks different now, the disk was only unavailable for a while: start over.
                if ((FoundFile.Look(file).IsSound, FoundFile.Look(copyFile).IsSound) != (records.IsSound, copy.IsSound))
                    return PutInPlace(file, copyFile, ref lastChange, out isCopyEqual);

                ChangeNumber.Write(fresh, ChangeNumber.After(copy.LastChange)); // if interrupted here, the next startup takes this file
                fresh.CopyInto(copyFile, aside + ".copy");
                break;
        }

        // The old file is only moved until the better one has taken its place. If a later step fails, the host still recognizes the file by
        // its number.
        Aside.Move(file, aside);
        lastChange = plan == StartPlan.Gather ? ChangeNumber.Read(fresh) : copy.LastChange;
        MergeJournal(copyFile);
        FileRetry.Change(() => File.Move(copyFile, file));
        if (plan != StartPlan.TakeEqualCopy) return new(records.Exists ? aside : null, recovery);

        Aside.TryDelete(aside);
        return null;
    }

    private static void MergeJournal(string file)
    {
        using SqliteConnection left = Sql.Open(file);
        left.Execute($"PRAGMA journal_mode = DELETE");
    }

    /// <summary>Rewrites a file to other blocks of the disk, byte by byte.</summary>
    public static void TryMove(string file)
    {
        string moved = Path.Combine(Path.GetDirectoryName(file)!, Database.FileName + ".new"); // the next start deletes what a crash leaves
        try
        {
            // File.Copy may only clone the file, which then shares the old blocks.
            using (FileStream from = File.OpenRead(file), to = File.Create(moved)) from.CopyTo(to);
            using (FileStream whole = File.OpenWrite(moved)) whole.Flush(flushToDisk: true);
            FileRetry.Replace(file, moved);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Aside.TryDelete(moved); // the original is unchanged
        }
    }
}
