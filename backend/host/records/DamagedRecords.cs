namespace Cinderlot.Host.Records;

/// <summary>Puts records that the disk has ruined or lost aside, and in their place the newest sound ones that are left.</summary>
/// <remarks>
/// Those without an account count as lost beside a copy that has some: who restores a folder may keep the newer file, which a start without
/// the others has begun.
/// </remarks>
internal static class DamagedRecords
{
    /// <param name="records">The file, which nobody may have open.</param>
    /// <param name="owner">Marks the new file as this host's.</param>
    /// <param name="hasFailed">Whether something in them could not be read or written.</param>
    /// <returns>Null if they are sound, or if nobody has played here yet.</returns>
    public static Rescue? Repair(string records, int owner, bool hasFailed = false)
    {
        PatientReads.Begin();
        string copy = RescueCopy.PathBeside(records);
        string aside = Aside.NameFor(records, "damaged");
        if (Journal.IsOfOthers(records)) PutJournalAside(records, aside);

        bool areThere = File.Exists(records);
        bool hasCopy = File.Exists(copy);
        bool areLost = !areThere || (hasCopy && Soundness.IsEmpty(records) && !Soundness.IsEmpty(copy));
        if (areLost && !hasCopy) return null;
        if (!areLost && Soundness.IsSound(records, hasFailed)) return null;

        string ready = records + ".new";
        bool isCopySound = hasCopy && Soundness.HasSoundPages(copy);
        string legible = records + ".legible";
        string? left = areLost ? null : FirstPage.TryReplace(records, legible) ? legible : records;
        bool isRestored = SoundRecords.Gather(left, copy, ready, owner);
        FirstPage.Delete(legible);

        // The journal goes first, or the database would apply it to what takes its place.
        PutJournalAside(records, aside);

        // In one step: whoever dies on the way finds the damaged records again, and no new town begins over a sound copy.
        if (areThere) HeldFile.Change(() => File.Replace(ready, records, aside));
        else HeldFile.Change(() => File.Move(ready, records));
        if (hasCopy && !isCopySound) File.Move(copy, aside + ".copy");
        return new(areLost && isCopySound ? null : aside, isRestored);
    }

    private static void PutJournalAside(string records, string aside)
    {
        foreach (string part in (string[])["-wal", "-shm"])
            if (File.Exists(records + part)) File.Move(records + part, aside + part, overwrite: true);
    }
}
