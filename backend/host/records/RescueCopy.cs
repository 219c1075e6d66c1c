using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>A copy of the records beside them, for the day on which the disk has ruined or lost them.</summary>
/// <remarks>It is renewed once a day and, unless the host is a large one, at the close. It goes before the last account does.</remarks>
internal sealed class RescueCopy(string records)
{
    // Nobody waits for a large host's copy when he stops it.
    private const long MostBytesAtClose = 64 << 20;

    private const int StepsBetweenQuestions = 10_000;

    private static readonly TimeSpan BetweenCopies = TimeSpan.FromDays(1);

    // The first copy of a new town has nothing of its first evening. So the next ones come after one minute, two, four and so on.
    private static readonly TimeSpan FirstPause = TimeSpan.FromMinutes(1);

    private readonly string copy = PathBeside(records);
    private readonly string fresh = PathBeside(records) + ".new";

    private TimeSpan pause = BetweenCopies;
    private long lastTried; // 0 while the copy's own time tells
    private volatile bool isInTheWay;

    public static string PathBeside(string records) => records + ".copy";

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
        try
        {
            return Prepare(source);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            return false; // the next day or close tries again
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

    private bool Prepare(SqliteConnection source)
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
            if (!Soundness.IsSound(fresh)) return false;

            // Who restores half a folder may have nothing else of his town.
            if (File.Exists(copy) && Origin.Differs(newer: fresh, older: copy)) File.Move(copy, Aside.NameFor(records, "replaced") + ".copy");
            return isReady = true;
        }
        finally
        {
            raw.sqlite3_progress_handler(source.Handle, 0, null, null);
            if (!isReady) File.Delete(fresh);
        }
    }
}
