using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Tells whether two files of records have begun as one.</summary>
internal static class Origin
{
    /// <summary>Whether the newer file has given an account's number to another, or not yet. No number is ever given twice.</summary>
    public static bool Differs(string newer, string older)
    {
        try
        {
            using SqliteConnection records = Soundness.Open(older, SqliteOpenMode.ReadOnly);
            records.Execute($"ATTACH {newer} AS newer");
            return records.Number($"""
                SELECT 1 FROM main.account AS known JOIN newer.account AS found USING (player_id) WHERE known.created <> found.created
                UNION ALL
                SELECT 1 FROM main.sqlite_sequence AS known WHERE name = 'account'
                    AND seq > coalesce((SELECT seq FROM newer.sqlite_sequence AS found WHERE found.name = 'account'), 0)
                """) is not null;
        }
        catch (SqliteException error) when (Soundness.MeansNoRecords(error))
        {
            return false;
        }
    }
}
