using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Puts the better of the two files in the place of the records. Nobody may have either open.</summary>
internal static class StartFiles
{
    /// <param name="file">Of the records.</param>
    /// <param name="copyFile">Of their copy.</param>
    /// <param name="lastChange">Of the records, by which the host knows them; 0 if there may never have been any.</param>
    /// <param name="isCopyEqual">Whether the copy can go on as it is.</param>
    /// <returns>What became of damaged, missing or replaced records; null if there were none.</returns>
    public static Rescue? PutInPlace(string file, string copyFile, ref int lastChange, out bool isCopyEqual)
    {
        // Should one of them fail, nobody may still have the other open.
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
                if (lastChange != 0) throw new IOException($"{file} is out of reach");
                fresh.CopyInto(file + ".new");
                Aside.MoveJournals(file, aside); // those that were left without their file would be written over the new one
                File.Move(file + ".new", file); // whole at once, and never over records that were only out of reach
                return null;
            case StartPlan.Gather:
                recovery = fresh.GatherInto(BetterFile.IsCopyNewer(records, copy) ? [copyFile, file] : [file, copyFile]);

                // A disk that was away has damaged nothing. That shows as soon as it is back.
                if ((FoundFile.Look(file).IsSound, FoundFile.Look(copyFile).IsSound) != (records.IsSound, copy.IsSound))
                    return PutInPlace(file, copyFile, ref lastChange, out isCopyEqual);

                ChangeNumber.Write(fresh, ChangeNumber.After(copy.LastChange)); // a start that is cut off here goes on from it
                fresh.CopyInto(copyFile, aside + ".copy");
                break;
        }

        // Nothing is deleted before the better file is in its place. Should the rest fail, the host knows it by its number.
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

    /// <summary>Puts a file at another place of the disk, with all that a crash has left in it.</summary>
    public static void TryMove(string file)
    {
        string moved = Path.Combine(Path.GetDirectoryName(file)!, Database.FileName + ".new"); // the next start deletes what a crash leaves
        try
        {
            // A copy by the file system itself may share the old place.
            using (FileStream from = File.OpenRead(file), to = File.Create(moved)) from.CopyTo(to);
            using (FileStream whole = File.OpenWrite(moved)) whole.Flush(flushToDisk: true);
            FileRetry.Replace(file, moved);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Aside.TryDelete(moved); // the other is as it was
        }
    }
}
