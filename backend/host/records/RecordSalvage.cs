using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Recovers the players' data from the main database file and its copy if neither is complete. Omits analytics events.</summary>
internal static class RecordSalvage
{
    // How long failed reads are retried in total. A disconnected disk may return after a moment, but a bad sector stays unreadable.
    private static readonly TimeSpan RetryTime = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan RetryTimeForLostPlayers = TimeSpan.FromSeconds(15);

    /// <param name="target">
    /// An empty database with the current schema. It must be opened by a URI, so that ATTACH also accepts URIs.
    /// </param>
    /// <param name="files">
    /// The files to read. If both contain the same row, the row of the first file is used, unless the journal of this file is unreadable.
    /// </param>
    /// <exception cref="DiskUnavailableException">The disk was unavailable for a while, so the files may be intact.</exception>
    public static RecoveryResult SalvageInto(this SqliteConnection target, params IEnumerable<string> files)
    {
        var watch = Stopwatch.StartNew();
        Func<int>? failedRead = null;
        bool areFilesReadable = false;

        // Files that can be read with their journal come first, because the journal contains the newest changes.
        List<string> sources = [], withoutJournal = [];
        foreach (string file in files.Where(File.Exists))
            if (!TryAttach(file)) withoutJournal.Add(file);

        // SQLite rejects a file if a page of its journal is unreadable. The file can still be opened as immutable, which ignores the
        // journal.
        foreach (string file in withoutJournal) TryAttach($"file:{Uri.EscapeDataString(file)}?immutable=1");

        // If both files are read without their journal, the file with the later change comes first.
        if (withoutJournal.Count > 1)
            sources = [.. sources.OrderByDescending(name => Try(() => (int)target.Number(Statement($"PRAGMA {name}.application_id"))!))];

        // If a flipped bit has changed the version of one file, that file may look newer than this host. So the lower version is checked.
        Schema.CheckVersion(sources.Min(source => Try(() => (int)target.Number(Statement($"PRAGMA {source}.user_version"))!)) ?? 0);

        // Recreates lost accounts. An account and its player row are deleted together, so a player row without an account means that the
        // account was lost. If no file has supplied all of its accounts, an account is recreated for every player row.
        bool hasAccounts = sources.Any(source => CopyAll(source, "account", FileInspection.CorruptAccount));
        foreach (string source in sources)
            Try(() => target.Execute(Statement($$"""
                INSERT OR IGNORE INTO main.account
                    (player_id, created, source_id, source_campaign, device_model, device_os, client_version, platform)
                    SELECT player_id, {0}, '', '', '', '', '', 0 FROM {{source}}.player
                        WHERE NOT {1} OR player_id NOT IN (SELECT player_id FROM {{source}}.account)
                """, DateTime.UtcNow, hasAccounts)));
        foreach (string source in sources)
        {
            CopyAll(source, "account_token");
            CopyAll(source, "service_binding");
            CopyAll(source, "player", FileInspection.CorruptPlayer);
            CopyAll(source, "player_previous", "coalesce(digest <> digest_of(saved, data_version, data), 0)");
            CopyAll(source, "public_profile", FileInspection.CorruptProfile);

            // Continues after the highest player ID ever assigned, so that the IDs of deleted players are not reused.
            Try(() => target.Execute(Statement(
                $"UPDATE main.sqlite_sequence SET seq = max(seq, coalesce((SELECT max(seq) FROM {source}.sqlite_sequence), 0))")));
        }

        bool hasAll = target.Number($"""
            SELECT min(player_id IN (SELECT player_id FROM main.player UNION SELECT player_id FROM main.player_previous WHERE NOT refused))
            FROM main.account
            """) == 1;

        // If a read has failed, this checks whether the disk was only disconnected. That is likely if no account could be read, or if the
        // same read succeeds now. The salvage then stops, because a later attempt can read everything. If some players have no intact
        // record, the read is retried for longer.
        if (failedRead is not null && (target.Number($"SELECT 1 FROM main.account") is null
            || SpinWait.SpinUntil(() => Try(failedRead) is not null, hasAll ? TimeSpan.Zero : RetryTimeForLostPlayers)))
            throw new DiskUnavailableException(files.First());

        // Creates missing player rows, because a player without a row could never log in. The player continues from an earlier record, or
        // starts over if there is none. Also sets missing login times, because accounts without a login time could be deleted as unused.
        target.Execute($"""
            INSERT INTO main.player (player_id, nickname, created, last_update, data_version, data, digest, save_number)
                SELECT account.player_id, 'Player' || account.player_id, created, coalesce(saved, created),
                    coalesce(data_version, '0.0'), data, digest, coalesce(save_number, 0)
                FROM main.account LEFT JOIN main.player_previous AS earlier ON earlier.id =
                    (SELECT max(id) FROM main.player_previous WHERE player_id = account.player_id AND NOT refused)
                WHERE account.player_id NOT IN (SELECT player_id FROM main.player);
            UPDATE main.account SET last_login = created WHERE last_login IS NULL
            """);
        foreach (string source in sources) target.Execute(Statement($"DETACH {source}"));
        return hasAll ? RecoveryResult.Outdated : RecoveryResult.Incomplete;

        // Runs a statement. Returns null if the data is damaged or cannot be read. Throws an exception if the disk is full or a file is
        // locked, because a later attempt can then read everything.
        int? Try(Func<int> run)
        {
            for (; ; Thread.Sleep(1))
            {
                try
                {
                    return run();
                }
                catch (SqliteException error)
                    when (error.SqliteErrorCode is not (raw.SQLITE_FULL or raw.SQLITE_CANTOPEN or raw.SQLITE_BUSY))
                {
                    if (!IsReadError(error)) return null;
                    if (watch.Elapsed < RetryTime) continue;

                    failedRead = run;
                    return null;
                }
            }
        }

        // On Linux and macOS, SQLite reports the same error for an unreadable disk and for corrupt data. To distinguish them, this reads
        // the whole files. After a success, the files are not read again, because there may be many corrupt rows.
        bool IsReadError(SqliteException error) => error.SqliteErrorCode switch
        {
            raw.SQLITE_IOERR => error.SqliteExtendedErrorCode != raw.SQLITE_IOERR_SHORT_READ, // a short read means a truncated file
            raw.SQLITE_CORRUPT => !areFilesReadable && !(areFilesReadable = files.All(file => CanRead(file) && CanRead(file + "-wal"))),
            _ => false,
        };

        bool TryAttach(string file)
        {
            string name = $"file{sources.Count + withoutJournal.Count}";
            if (Try(() => target.Execute(Statement($"ATTACH {{0}} AS {name}", file))) is null) return false;
            sources.Add(name);
            return true;
        }

        // Copies the intact rows of a table. Returns whether the table was read completely and all of its rows were copied. The columns are
        // read from the source, because older files lack some of them.
        bool CopyAll(string source, string table, string corrupt = "0")
        {
            List<string> columns = [];
            HashSet<long> rows = [];

            // A damaged page ends the scan. A second scan in reverse order finds the rows behind that page.
            int? found = Find("ASC");
            if (found is null) Find("DESC");
            string all = string.Join(", ", columns), statement = $$"""
                INSERT OR IGNORE INTO main.{{table}} ({{all}})
                    SELECT {{all}} FROM {{source}}.{{table}} WHERE rowid = {0} AND NOT ({{corrupt}})
                """;
            return rows.Count(row => Try(() => target.Execute(Statement(statement, row))) == 1) == found;

            int? Find(string order) => Try(() =>
            {
                columns = target.Query(Statement($"SELECT name FROM pragma_table_info('{table}', '{source}')"), row => row.GetString(0));
                FormattableString rowids = Statement($"SELECT rowid FROM {source}.{table} NOT INDEXED ORDER BY rowid {order}");
                return target.Query(rowids, row => rows.Add(row.GetInt64(0))).Count;
            });
        }
    }

    private static bool CanRead(string file)
    {
        try
        {
            using var all = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            all.CopyTo(Stream.Null);
            return true;
        }
        catch (IOException error)
        {
            return error is FileNotFoundException || FolderLock.IsLocked(error);
        }
    }

    private static FormattableString Statement(string text, params object[] values) => FormattableStringFactory.Create(text, values);
}
