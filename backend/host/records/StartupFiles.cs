using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>
/// Chooses the better of the main database file and its copy at startup and for repairs, and makes it the main file. Neither file may be
/// open.
/// </summary>
internal static class StartupFiles
{
    /// <param name="lastChange">
    /// The number of the last change that this host knows, or 0 if it has not opened the files since it was started. Updated if the copy
    /// becomes the main file.
    /// </param>
    /// <param name="isCopyEqual">Whether the copy is up to date and can be used unchanged.</param>
    /// <returns>
    /// A report if the main file was recovered, or if the copy of replaced records was renamed. Otherwise null, even if the copy was
    /// damaged.
    /// </returns>
    public static RecoveryReport? ChooseMainFile(string file, string copyFile, ref int lastChange, out bool isCopyEqual)
    {
        // WhenAll waits for both inspections even if one fails, so that neither file stays open.
        FileInspection[] inspections = Task.WhenAll(
            Task.Run(() => FileInspection.InspectWithRetries(file)),
            Task.Run(() => FileInspection.InspectWithRetries(copyFile))).GetAwaiter().GetResult();
        (FileInspection records, FileInspection copy) = (inspections[0], inspections[1]);
        using SqliteConnection newDatabase = Sql.Open("file:", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
        Schema.Upgrade(newDatabase);

        StartupPlan plan = StartupPlanner.Choose(records, copy, Schema.Describe(newDatabase));
        isCopyEqual = plan == StartupPlan.KeepBoth;
        bool usesCopy = plan is StartupPlan.UseCopy or StartupPlan.UseEqualCopy;
        Schema.CheckVersion((usesCopy ? copy : records).TableSchema.Version);

        string quarantineFile = Quarantine.GetUnusedName(file, plan == StartupPlan.QuarantineCopy ? "replaced" : "damaged");
        bool isCopyBehind = records is { IsIntact: false, HasChangeNumber: true } && copy.LastChange < records.LastChange;
        RecoveryResult recovery = isCopyBehind || copy.Journal == JournalState.Lost ? RecoveryResult.Outdated : RecoveryResult.Complete;
        switch (plan)
        {
            case StartupPlan.KeepBoth or StartupPlan.RecreateCopy:
                return null;
            case StartupPlan.QuarantineCopy:
                try
                {
                    MergeJournal(copyFile); // adds the journal's changes to the file, so that the operator can restore this file alone
                }
                catch (SqliteException)
                {
                    // The disk may have too little space to add the journal's changes to the file. Then the journal is moved together with
                    // the file.
                }

                Quarantine.Move(copyFile, quarantineFile);
                return new(quarantineFile, RecoveryResult.Replaced);
            case StartupPlan.CreateNew:
                if (lastChange != 0) throw new IOException($"{file} has disappeared");
                newDatabase.CopyInto(file + ".new");
                Quarantine.MoveJournals(file, quarantineFile); // SQLite would apply orphaned journals to the new file
                File.Move(file + ".new", file); // atomic; throws if the main file has reappeared
                return null;
            case StartupPlan.Salvage:
                recovery = newDatabase.SalvageInto(StartupPlanner.IsCopyNewer(records, copy) ? [copyFile, file] : [file, copyFile]);

                // If the result of an inspection has changed, the disk was only unavailable for a while. The choice then starts over.
                if ((FileInspection.Inspect(file).IsIntact, FileInspection.Inspect(copyFile).IsIntact) != (records.IsIntact, copy.IsIntact))
                    return ChooseMainFile(file, copyFile, ref lastChange, out isCopyEqual);

                // Sets a new change number, so that the next start uses this database even if the host stops here.
                ChangeNumber.Write(newDatabase, ChangeNumber.Next(copy.LastChange));
                newDatabase.CopyInto(copyFile, quarantineFile + ".copy");
                break;
        }

        // The old file is only renamed here, because a later step can still fail.
        Quarantine.Move(file, quarantineFile);
        lastChange = plan == StartupPlan.Salvage ? ChangeNumber.Read(newDatabase) : copy.LastChange;
        MergeJournal(copyFile);
        FileRetry.Change(() => File.Move(copyFile, file));
        if (plan != StartupPlan.UseEqualCopy) return new(records.Exists ? quarantineFile : null, recovery);

        Quarantine.TryDelete(quarantineFile);
        return null;
    }

    private static void MergeJournal(string file)
    {
        using SqliteConnection left = Sql.Open(file);
        left.Execute($"PRAGMA journal_mode = DELETE");
    }

    /// <summary>Moves a file to other blocks of the disk by rewriting it.</summary>
    public static void TryMoveToOtherBlocks(string file)
    {
        // If a crash leaves this file behind, the next start deletes it.
        string moved = Path.Combine(Path.GetDirectoryName(file)!, Database.FileName + ".new");
        try
        {
            // File.Copy is not used, because it may only create a clone that shares the old blocks.
            using (FileStream from = File.OpenRead(file), to = File.Create(moved)) from.CopyTo(to);
            using (FileStream whole = File.OpenWrite(moved)) whole.Flush(flushToDisk: true);
            FileRetry.Replace(file, moved);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Quarantine.TryDelete(moved); // only the new file; the original is unchanged
        }
    }
}
