using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>A copy of the records beside them, for the day on which the disk has ruined or lost them.</summary>
/// <remarks>It is renewed once a day and, unless the host is a large one, at the close.</remarks>
internal sealed class RescueCopy(string records)
{
    // Nobody waits for a large host's copy when he stops it.
    private const long MostBytesAtClose = 64 << 20;

    private const int StepsBetweenQuestions = 10_000;

    private static readonly TimeSpan BetweenCopies = TimeSpan.FromDays(1);

    private readonly string copy = records + ".copy";

    private DateTime? lastTried;
    private volatile bool isInTheWay;

    /// <summary>Puts damaged records aside, and in their place the newest sound ones that are left. Nobody may have them open.</summary>
    /// <param name="owner">Marks the new file as this host's.</param>
    /// <param name="hasFailed">Whether something in them could not be read or written.</param>
    /// <returns>Null if they are sound.</returns>
    public Rescue? RepairRecords(int owner, bool hasFailed = false)
    {
        bool areMissing = !File.Exists(records);
        if (areMissing ? !File.Exists(copy) : Soundness.IsSound(records, hasFailed)) return null;

        string ready = records + ".new";
        bool hasCopy = File.Exists(copy) && Soundness.HasSoundPages(copy);
        string legible = records + ".legible";
        bool isRestored = SoundRecords.Gather(FirstPage.TryReplace(records, legible) ? legible : records, copy, ready, owner);
        FirstPage.Delete(legible);

        // The journal goes first, or the database would apply it to what takes its place.
        string aside = $"{records}.damaged-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";
        foreach (string part in (string[])["-wal", "-shm"])
            if (File.Exists(records + part)) File.Move(records + part, aside + part);

        // In one step: whoever dies on the way finds the damaged records again, and no new town begins over a sound copy.
        if (areMissing) HeldFile.Change(() => File.Move(ready, records));
        else HeldFile.Change(() => File.Replace(ready, records, aside));
        if (!hasCopy && File.Exists(copy)) File.Move(copy, aside + ".copy");
        return new(areMissing && hasCopy ? null : aside, isRestored);
    }

    /// <summary>True once a day. If the copy cannot be renewed then, its next chance comes a day later: the disk may be full.</summary>
    public bool TryTakeTurn(DateTime now)
    {
        // A clock that was wrong once must not put the next copy off.
        TimeSpan age = now - (lastTried ?? File.GetLastWriteTimeUtc(copy));
        if (age.Duration() < BetweenCopies) return false;

        lastTried = now;
        isInTheWay = false;
        return true;
    }

    public void RenewIfSmall(SqliteConnection source)
    {
        isInTheWay = false;
        if (new FileInfo(records) is { Exists: true, Length: < MostBytesAtClose }) Renew(source);
    }

    /// <summary>Ends a renewal that is running: somebody waits for the records.</summary>
    public void GiveUp() => isInTheWay = true;

    /// <summary>The old copy stays where there is no room for a new one, and where the records cannot be read any more.</summary>
    /// <returns>Whether there is a new one.</returns>
    public bool Renew(SqliteConnection source)
    {
        if (source.Number($"SELECT 1 FROM account") is null) return false;

        string fresh = copy + ".new";
        raw.sqlite3_progress_handler(source.Handle, StepsBetweenQuestions, _ => isInTheWay ? 1 : 0, null);
        try
        {
            try
            {
                source.CopyInto(fresh);
                if (!Soundness.IsSound(fresh)) return false;

                HeldFile.Change(() => File.Move(fresh, copy, overwrite: true));
                return true;
            }
            finally
            {
                File.Delete(fresh);
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            return false; // the next day or close tries again
        }
        finally
        {
            raw.sqlite3_progress_handler(source.Handle, 0, null, null);
        }
    }
}
