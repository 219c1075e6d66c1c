using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Tells whether the journal beside records that somebody has put back was left by others.</summary>
/// <remarks>The database knows no difference: it writes the others' pages over these, and cuts off the rest.</remarks>
internal static class Journal
{
    public static bool IsOfOthers(string records)
    {
        if (!File.Exists(records) || !File.Exists(records + "-wal")) return false;

        // All is escaped, also what stands between the folders: a name may hold whatever means something in an address.
        string file = "file:" + Uri.EscapeDataString(records);
        string without = file + "?immutable=1", with = file + "?mode=ro";

        // Ours never makes sound records unsound. Whoever died while it was written into them has left some that are not, without it.
        return IsSound(without) && (!IsSound(with) || Origin.Differs(newer: with, older: without));
    }

    private static bool IsSound(string file)
    {
        try
        {
            using SqliteConnection records = Soundness.Open(file, SqliteOpenMode.ReadOnly);
            return Soundness.HasSoundPages(records);
        }
        catch (SqliteException error) when (Soundness.MeansNoRecords(error))
        {
            return false;
        }
    }
}
