using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>A copy of the records beside them, for the day on which the disk has ruined or lost them.</summary>
/// <remarks>It is renewed at the close, and at a start if it is a day old by then, as after a crash.</remarks>
internal sealed class RescueCopy(string records)
{
    // Nobody waits for a large host's copy when he stops it.
    private const long MostBytesAtClose = 64 << 20;

    private static readonly TimeSpan BetweenCopies = TimeSpan.FromDays(1);

    private readonly string copy = records + ".copy";

    /// <summary>Puts damaged records aside, and in their place the newest sound ones that are left. Nobody may have them open.</summary>
    /// <returns>Null if they are sound.</returns>
    public Rescue? RepairRecords()
    {
        bool areMissing = !File.Exists(records);
        if (areMissing ? !File.Exists(copy) : Soundness.IsSound(records)) return null;

        string ready = records + ".new";
        bool hasCopy = File.Exists(copy) && Soundness.HasSoundPages(copy);
        string legible = records + ".legible";
        bool isRestored = SoundRecords.Gather(FirstPage.TryReplace(records, legible) ? legible : records, copy, ready);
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

    public void RenewIfOld(SqliteConnection source)
    {
        // A clock that was wrong once must not put the next copy off.
        TimeSpan age = DateTime.UtcNow - File.GetLastWriteTimeUtc(copy);
        if (age.Duration() >= BetweenCopies) Renew(source);
    }

    public void RenewIfSmall(SqliteConnection source)
    {
        if (new FileInfo(records) is { Exists: true, Length: < MostBytesAtClose }) Renew(source);
    }

    /// <summary>The old copy stays where there is no room for a new one, and where the records cannot be read any more.</summary>
    private void Renew(SqliteConnection source)
    {
        if (source.Number($"SELECT 1 FROM account") is null) return;

        string fresh = copy + ".new";
        try
        {
            try
            {
                source.CopyInto(fresh);
                if (Soundness.IsSound(fresh)) HeldFile.Change(() => File.Move(fresh, copy, overwrite: true));
            }
            finally
            {
                File.Delete(fresh);
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            // The next start or close tries again.
        }
    }
}
