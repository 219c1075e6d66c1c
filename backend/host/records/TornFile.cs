using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Damaged records or their copy, attached to new ones. Reads all that is left around what the disk has ruined.</summary>
internal sealed class TornFile
{
    private readonly SqliteConnection target;
    private readonly string name;

    /// <param name="target">To the new records, which have all tables.</param>
    /// <param name="name">What statements call the attached file.</param>
    /// <param name="file">If it is missing or no database at all, nothing is found in it.</param>
    public TornFile(SqliteConnection target, string name, string? file)
    {
        this.target = target;
        this.name = name;
        if (File.Exists(file)) Change($"ATTACH {{0}} AS {name}", file);
    }

    /// <summary>What statements call it.</summary>
    public override string ToString() => name;

    /// <summary>Adds all sound rows of a table that the new records do not have yet.</summary>
    /// <param name="table">Its name.</param>
    /// <param name="soundness">Holds for those that are as they were written.</param>
    /// <returns>Whether that was the whole table, so that a row which is not in it was deleted.</returns>
    public bool TryAdd(string table, string soundness = "1")
    {
        (SortedSet<long> found, bool areAll) = FindRows(table);
        long[] rows = [.. found];
        if (!CanReachAny(table, rows)) return false;

        string owned = table == "account" ? "1" : "coalesce(player_id IN (SELECT player_id FROM main.account), 1)";
        string statement = $$"""
            INSERT OR IGNORE INTO main.{{table}}
                SELECT * FROM ({{Select(table)}} WHERE rowid BETWEEN {0} AND {1}) AS torn WHERE {{owned}} AND {{soundness}}
            """;
        return Add(0, rows.Length) == rows.Length && areAll;

        // All at once, and in ever smaller parts around a row that cannot be read.
        int Add(int first, int count)
        {
            if (count == 0) return 0;
            if (Change(statement, rows[first], rows[first + count - 1]) is { } added) return added;

            int half = count / 2;
            return half == 0 ? 0 : Add(first, half) + Add(first + half, count - half);
        }
    }

    /// <summary>Adds rows out of two indexes, which together repeat what the table says.</summary>
    /// <param name="table">Its name.</param>
    /// <param name="columns">What the first of them has, and what else a row needs.</param>
    /// <param name="values">The same as they are selected.</param>
    /// <param name="index">Leads to these columns.</param>
    /// <param name="indexOfPlayers">Leads to each row's player.</param>
    /// <returns>Whether both indexes could be read throughout.</returns>
    public bool TryAddIndexed(string table, string columns, string values, string index, string indexOfPlayers)
    {
        Dictionary<long, object> players = [];
        bool hasPlayers = TryRead(
            $"SELECT rowid, player_id FROM {name}.{table} INDEXED BY {indexOfPlayers}", row => players[row.GetInt64(0)] = row[1]);

        List<object[]> rows = [];
        bool hasRows = TryRead($"SELECT rowid, {values} FROM {name}.{table} INDEXED BY {index}", row =>
        {
            object[] found = new object[row.FieldCount];
            row.GetValues(found);
            if (players.TryGetValue((long)found[0], out object? player)) rows.Add([player, .. found[1..]]);
        });

        foreach (object[] row in rows)
        {
            string parameters = string.Join(", ", row.Select((_, number) => $"{{{number}}}"));
            Change($"INSERT OR IGNORE INTO main.{table} (player_id, {columns}) VALUES ({parameters})", row);
        }

        return hasPlayers && hasRows;
    }

    /// <summary>The rows that can still be found: an unreadable page may bar one way to them and leave another.</summary>
    public (SortedSet<long> Rows, bool AreAll) FindRows(string table)
    {
        SortedSet<long> found = [];
        foreach (string way in (string[])["NOT INDEXED ORDER BY rowid", "NOT INDEXED ORDER BY rowid DESC", ""])
        {
            // Within a page, zeros look like a row with this number.
            bool hasZeros = false;
            bool isWhole = TryRead($"SELECT rowid FROM {name}.{table} {way}", row =>
            {
                if (row.GetInt64(0) is > 0 and var number) found.Add(number);
                else hasZeros = true;
            });
            if (isWhole && !hasZeros) return (found, true);
        }

        return (found, false);
    }

    /// <summary>A ruined page at the root bars the way to all rows, and to try a million of them would take minutes.</summary>
    private bool CanReachAny(string table, long[] rows) => rows.Length == 0
        || new[] { rows[0], rows[rows.Length / 2], rows[^1] }
            .Any(row => TryRead($"SELECT 1 FROM {name}.{table} WHERE rowid = {{0}}", _ => { }, row));

    /// <summary>Selects the columns that a table has today. Where an older file lacks one, its default stands in.</summary>
    public string Select(string table)
    {
        List<string> columns = [];
        TryRead(
            $"""
            SELECT coalesce(torn.name, today.dflt_value, 'NULL') || ' AS ' || today.name
            FROM pragma_table_info('{table}', 'main') AS today LEFT JOIN pragma_table_info('{table}', '{name}') AS torn USING (name)
            ORDER BY today.cid
            """,
            row => columns.Add(row.GetString(0)));
        return $"SELECT {string.Join(", ", columns)} FROM {name}.{table}";
    }

    /// <summary>Reads up to the first page that cannot be read.</summary>
    /// <returns>Whether there was none.</returns>
    public bool TryRead(string query, Action<SqliteDataReader> read, params object[] values)
    {
        try
        {
            target.Query(FormattableStringFactory.Create(query, values), row =>
            {
                read(row);
                return 0;
            });
            return true;
        }
        catch (SqliteException error) when (!IsOfTheMoment(error))
        {
            return false;
        }
    }

    /// <returns>The number of rows changed; null if the statement came upon something that cannot be read.</returns>
    public int? Change(string statement, params object[] values)
    {
        try
        {
            return target.Execute(FormattableStringFactory.Create(statement, values));
        }
        catch (SqliteException error) when (!IsOfTheMoment(error))
        {
            // It stays in the file that is put aside.
            return null;
        }
    }

    // What only a full disk or another program keeps from being copied is not lost: the start fails, and the next one finds it all.
    private static bool IsOfTheMoment(SqliteException error) =>
        error.SqliteErrorCode is SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_NOMEM
            or SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED
        || error.SqliteExtendedErrorCode == SQLitePCL.raw.SQLITE_IOERR_WRITE;
}
