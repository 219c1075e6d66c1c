using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>
/// Chooses the better of the main database file and its copy at startup, and makes it the main file. Neither file may be open.
/// </summary>
internal static class StartFiles
{
    /// <param name="lastChange">
    /// The number of the last change that this host has made, or 0 at its first start. Updated if another file becomes the main file.
    /// </param>
    /// <param name="isCopyEqual">Whether the copy is up to date and can be used unchanged.</param>
    /// <returns>What happened to damaged, missing or replaced files, or null if all files were intact.</returns>
    public static Rescue? PutInPlace(string file, string copyFile, ref int lastChange, out bool isCopyEqual)
    {
        // WhenAll waits for both inspections even if one fails, so that neither file stays open.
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
                    MergeJournal(copyFile); // the operator can then restore the single file that the log names
                }
                catch (SqliteException)
                {
                    // The disk does not have enough space. The journal is then moved together with the file.
                }

                Aside.Move(copyFile, aside);
                return new(aside, Recovery.Replaced);
            case StartPlan.Begin:
                if (lastChange != 0) throw new IOException($"{file} has disappeared");
                fresh.CopyInto(file + ".new");
                Aside.MoveJournals(file, aside); // SQLite would apply orphaned journals to the new file
                File.Move(file + ".new", file); // atomic; throws if the main file has reappeared
                return null;
            case StartPlan.Gather:
                recovery = fresh.GatherInto(BetterFile.IsCopyNewer(records, copy) ? [copyFile, file] : [file, copyFile]);

                // If a file looks different now, the disk was only unavailable for a while, so start over.
                if ((FoundFile.Look(file).IsSound, FoundFile.Look(copyFile).IsSound) != (records.IsSound, copy.IsSound))
                    return PutInPlace(file, copyFile, ref lastChange, out isCopyEqual);

                ChangeNumber.Write(fresh, ChangeNumber.After(copy.LastChange)); // if the host stops here, the next start uses this file
                fresh.CopyInto(copyFile, aside + ".copy");
                break;
        }

        // The old file is only renamed until the better one has replaced it. If a later step fails, the host recognizes the better file by
        // its change number.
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

    /// <summary>Moves a file to other blocks of the disk by rewriting it.</summary>
    public static void TryMove(string file)
    {
        // If a crash leaves this file behind, the next start deletes it.
        string moved = Path.Combine(Path.GetDirectoryName(file)!, Database.FileName + ".new");
        try
        {
            // Does not use File.Copy, which may only create a clone that shares the old blocks.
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
