using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>A copy of the records beside them, for the day on which the disk has ruined or lost them.</summary>
/// <remarks>
/// It is renewed once a day and, unless the host is a large one, at the close. Records without an account count as missing beside it: who
/// restores a folder may keep the newer file, which a start without the others has begun. So the copy goes before the last account does.
/// </remarks>
internal sealed class RescueCopy(string records)
{
    // Nobody waits for a large host's copy when he stops it.
    private const long MostBytesAtClose = 64 << 20;

    private const int StepsBetweenQuestions = 10_000;

    private static readonly TimeSpan BetweenCopies = TimeSpan.FromDays(1);

    // The first copy of a new town has nothing of its first evening. So the next ones come after one minute, two, four and so on.
    private static readonly TimeSpan FirstPause = TimeSpan.FromMinutes(1);

    private readonly string copy = records + ".copy";
    private readonly string fresh = records + ".copy.new";

    private TimeSpan pause = BetweenCopies;
    private long lastTried; // 0 while the copy's own time tells
    private volatile bool isInTheWay;

    /// <summary>Puts damaged records aside, and in their place the newest sound ones that are left. Nobody may have them open.</summary>
    /// <param name="owner">Marks the new file as this host's.</param>
    /// <param name="hasFailed">Whether something in them could not be read or written.</param>
    /// <returns>Null if they are sound.</returns>
    public Rescue? RepairRecords(int owner, bool hasFailed = false)
    {
        string aside = $"{records}.damaged-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";
        if (Journal.IsOfOthers(records)) PutJournalAside(aside);

        bool areThere = File.Exists(records);
        bool areMissing = !areThere || (File.Exists(copy) && Soundness.IsEmpty(records) && !Soundness.IsEmpty(copy));
        if (areMissing ? !File.Exists(copy) : Soundness.IsSound(records, hasFailed)) return null;

        string ready = records + ".new";
        bool hasCopy = File.Exists(copy) && Soundness.HasSoundPages(copy);
        string legible = records + ".legible";
        string? left = areMissing ? null : FirstPage.TryReplace(records, legible) ? legible : records;
        bool isRestored = SoundRecords.Gather(left, copy, ready, owner);
        FirstPage.Delete(legible);

        // The journal goes first, or the database would apply it to what takes its place.
        PutJournalAside(aside);

        // In one step: whoever dies on the way finds the damaged records again, and no new town begins over a sound copy.
        if (areThere) HeldFile.Change(() => File.Replace(ready, records, aside));
        else HeldFile.Change(() => File.Move(ready, records));
        if (!hasCopy && File.Exists(copy)) File.Move(copy, aside + ".copy");
        return new(areMissing && hasCopy ? null : aside, isRestored);
    }

    /// <summary>True once a day, and on a new town's first evening more often.</summary>
    /// <remarks>If the copy cannot be renewed then, it has to wait as long for its next chance: the disk may be full.</remarks>
    public bool TryTakeTurn(DateTime now)
    {
        // A clock that was wrong once must not put the next copy off.
        TimeSpan age = now - (lastTried == 0 ? File.GetLastWriteTimeUtc(copy) : new DateTime(lastTried));
        if (age.Duration() < pause) return false;

        bool isFirst = lastTried == 0 && !File.Exists(copy);
        pause = isFirst ? FirstPause : TimeSpan.FromTicks(Math.Min(2 * pause.Ticks, BetweenCopies.Ticks));
        lastTried = now.Ticks;
        isInTheWay = false;
        return true;
    }

    public void RenewIfSmall(SqliteConnection source)
    {
        isInTheWay = false;
        if (new FileInfo(records) is { Exists: true, Length: < MostBytesAtClose } && TryPrepare(source)) Renew(source);
    }

    /// <summary>Before the last account is deleted.</summary>
    public void Delete()
    {
        HeldFile.Change(() => File.Delete(copy));
        lastTried = 0;
    }

    /// <summary>Ends a renewal that is running: somebody waits for the records.</summary>
    public void GiveUp() => isInTheWay = true;

    /// <summary>Writes a new copy beside the old one, which stays where there is no room or the records cannot be read any more.</summary>
    /// <returns>Whether <see cref="Renew"/> can put it in its place.</returns>
    public bool TryPrepare(SqliteConnection source)
    {
        if (source.Number($"SELECT 1 FROM account") is null)
        {
            lastTried = 0; // the first player needs this turn
            return false;
        }

        bool isReady = false;
        raw.sqlite3_progress_handler(source.Handle, StepsBetweenQuestions, _ => isInTheWay ? 1 : 0, null);
        try
        {
            source.CopyInto(fresh);
            return isReady = Soundness.IsSound(fresh);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            return false; // the next day or close tries again
        }
        finally
        {
            raw.sqlite3_progress_handler(source.Handle, 0, null, null);
            if (!isReady) File.Delete(fresh);
        }
    }

    /// <param name="source">Has the turn to write. Otherwise an account that is being deleted could come back with the copy.</param>
    public void Renew(SqliteConnection source)
    {
        try
        {
            if (source.Number($"SELECT 1 FROM account") is null) File.Delete(fresh);
            else HeldFile.Change(() => File.Move(fresh, copy, overwrite: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The next day or close tries again.
        }
    }

    private void PutJournalAside(string aside)
    {
        foreach (string part in (string[])["-wal", "-shm"])
            if (File.Exists(records + part)) File.Move(records + part, aside + part, overwrite: true);
    }
}
