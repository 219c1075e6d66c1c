using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Gathers, row by row, what can still be read where neither of the two files is whole.</summary>
internal static class LeftRecords
{
    // How long failed reads are retried, all together: a disk may come back after a moment, a bad sector never does.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan PatienceForTown = TimeSpan.FromSeconds(15);

    /// <param name="target">An empty database with the current schema, opened by a URI, so that ATTACH accepts URIs, too.</param>
    /// <param name="files">The preferred source comes first: its rows win.</param>
    /// <exception cref="DiskAwayException">The disk was unavailable for a while, so the files may be intact after all.</exception>
    public static Recovery GatherInto(this SqliteConnection target, params IEnumerable<string> files)
    {
        var watch = Stopwatch.StartNew();
        Func<int>? refused = null;
        bool isAllRead = false;

        // Files that are read with their journal come first, as that has the newest changes.
        List<string> sources = [], unread = [];
        foreach (string file in files.Where(File.Exists))
            if (!TryAttach(file)) unread.Add(file);

        // SQLite refuses a file whose journal has an unreadable page, unless it is opened as immutable and the journal ignored.
        foreach (string file in unread) TryAttach($"file:{Uri.EscapeDataString(file)}?immutable=1");

        // Without journals, the file with the later change comes first.
        if (unread.Count > 1)
            sources = [.. sources.OrderByDescending(name => Try(() => (int)target.Number(Statement($"PRAGMA {name}.application_id"))!))];

        // A flipped bit can make only one of the files look newer than this host, so the lower version counts.
        Schema.CheckVersion(sources.Min(source => Try(() => (int)target.Number(Statement($"PRAGMA {source}.user_version"))!)) ?? 0);

        // Recreates lost accounts. An account and its player row are deleted together, so a player row without an account in the same file
        // has lost it. If no file has given all of its accounts, every player row may have.
        bool hasAccounts = sources.Any(source => CopyAll(source, "account", FoundFile.TornAccount));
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
            CopyAll(source, "player", FoundFile.TornPlayer);
            CopyAll(source, "player_previous", "coalesce(digest <> digest_of(saved, data_version, data), 0)");
            CopyAll(source, "public_profile", FoundFile.TornProfile);

            // The ids of deleted players are never used again.
            Try(() => target.Execute(Statement(
                $"UPDATE main.sqlite_sequence SET seq = max(seq, coalesce((SELECT max(seq) FROM {source}.sqlite_sequence), 0))")));
        }

        bool hasAll = target.Number($"""
            SELECT min(player_id IN (SELECT player_id FROM main.player UNION SELECT player_id FROM main.player_previous WHERE NOT refused))
            FROM main.account
            """) == 1;

        // A disk that was away comes back, a bad sector does not. So the failed read is retried, for longer if somebody would lose
        // everything.
        if (refused is not null && (target.Number($"SELECT 1 FROM main.account") is null
            || SpinWait.SpinUntil(() => Try(refused) is not null, hasAll ? TimeSpan.Zero : PatienceForTown)))
            throw new DiskAwayException(files.First());

        // A player whose newest record is torn goes on from an earlier one, or begins anew: without a row he would never get in again.
        // Without a login time, his account would be deleted.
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
        return hasAll ? Recovery.Earlier : Recovery.Partial;

        // A full disk or a locked file is no damage: the exception ends this startup, and the next one can read everything.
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
                    if (!IsRefusal(error)) return null;
                    if (watch.Elapsed < Patience) continue;

                    refused = run;
                    return null;
                }
            }
        }

        // On Linux and macOS, SQLite reports read errors as corruption. To tell them apart, the files are read in full, until that has
        // succeeded once: there may be much real corruption.
        bool IsRefusal(SqliteException error) => error.SqliteErrorCode switch
        {
            raw.SQLITE_IOERR => error.SqliteExtendedErrorCode != raw.SQLITE_IOERR_SHORT_READ, // no read error: the file is truncated
            raw.SQLITE_CORRUPT => !isAllRead && !(isAllRead = files.All(file => IsRead(file) && IsRead(file + "-wal"))),
            _ => false,
        };

        bool TryAttach(string file)
        {
            string name = $"file{sources.Count + unread.Count}";
            if (Try(() => target.Execute(Statement($"ATTACH {{0}} AS {name}", file))) is null) return false;
            sources.Add(name);
            return true;
        }

        // Older files lack some columns.
        bool CopyAll(string source, string table, string torn = "0")
        {
            List<string> columns = [];
            HashSet<long> rows = [];

            // A damaged page ends the scan. The rows behind it are found by scanning backwards.
            int? found = Find("ASC");
            if (found is null) Find("DESC");
            string all = string.Join(", ", columns), statement = $$"""
                INSERT OR IGNORE INTO main.{{table}} ({{all}})
                    SELECT {{all}} FROM {{source}}.{{table}} WHERE rowid = {0} AND NOT ({{torn}})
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

    private static bool IsRead(string file)
    {
        try
        {
            using var all = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            all.CopyTo(Stream.Null);
            return true;
        }
        catch (IOException error)
        {
            return error is FileNotFoundException || FolderLock.IsHeld(error);
        }
    }

    private static FormattableString Statement(string text, params object[] values) => FormattableStringFactory.Create(text, values);
}
