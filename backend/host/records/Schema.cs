using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The database schema, as a list of migrations. Times are ticks in UTC.</summary>
internal static class Schema
{
    // The user_version of a file is the number of migrations that were applied to it. Never change a released migration; add a new one.
    private static readonly string[] Migrations =
    [
        """
        CREATE TABLE account (
            player_id INTEGER PRIMARY KEY AUTOINCREMENT,
            created INTEGER NOT NULL,
            last_login INTEGER,
            blocked INTEGER NOT NULL DEFAULT 0,
            source_id TEXT NOT NULL,
            source_campaign TEXT NOT NULL,
            device_model TEXT NOT NULL,
            device_os TEXT NOT NULL,
            client_version TEXT NOT NULL,
            platform INTEGER NOT NULL);

        CREATE TABLE account_token (
            token_hash BLOB PRIMARY KEY,
            player_id INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            created INTEGER NOT NULL,
            last_used INTEGER);
        CREATE INDEX account_token_by_player ON account_token (player_id);

        CREATE TABLE player (
            player_id INTEGER PRIMARY KEY REFERENCES account ON DELETE CASCADE,
            nickname TEXT NOT NULL,
            email TEXT,
            created INTEGER NOT NULL,
            last_update INTEGER NOT NULL,
            data_version TEXT NOT NULL DEFAULT '0.0',
            data BLOB);
        CREATE INDEX player_by_nickname ON player (nickname COLLATE NOCASE);

        CREATE TABLE player_previous (
            id INTEGER PRIMARY KEY,
            player_id INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            saved INTEGER NOT NULL,
            data_version TEXT NOT NULL,
            data BLOB NOT NULL);
        CREATE INDEX player_previous_by_player ON player_previous (player_id);

        CREATE TABLE public_profile (
            player_id INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            type INTEGER NOT NULL,
            index_count INTEGER NOT NULL,
            i0 INTEGER, i1 INTEGER, i2 INTEGER, i3 INTEGER, i4 INTEGER, i5 INTEGER, i6 INTEGER, i7 INTEGER,
            updated INTEGER NOT NULL,
            data BLOB,
            PRIMARY KEY (player_id, type));
        CREATE INDEX public_profile_search ON public_profile (type, i1, i3, i2);

        CREATE TABLE service_binding (
            service_type INTEGER NOT NULL,
            service_account_id TEXT NOT NULL,
            player_id INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            PRIMARY KEY (service_type, service_account_id),
            UNIQUE (player_id, service_type));

        CREATE TABLE analytics_event (
            id INTEGER PRIMARY KEY,
            at INTEGER NOT NULL,
            player_id INTEGER REFERENCES account ON DELETE SET NULL,
            name TEXT NOT NULL,
            ints TEXT NOT NULL,
            strings TEXT NOT NULL);
        CREATE INDEX analytics_event_by_player ON analytics_event (player_id);
        CREATE INDEX analytics_event_by_time ON analytics_event (at);
        """,
        """
        ALTER TABLE player ADD COLUMN digest BLOB;
        ALTER TABLE player_previous ADD COLUMN digest BLOB;
        ALTER TABLE public_profile ADD COLUMN digest BLOB;
        UPDATE player SET digest = digest_of(last_update, data_version, data);
        UPDATE player_previous SET digest = digest_of(saved, data_version, data);
        UPDATE public_profile SET digest = digest_of(updated, index_count, i0, i1, i2, i3, i4, i5, i6, i7, data);
        """,
        """
        ALTER TABLE player_previous ADD COLUMN refused INTEGER NOT NULL DEFAULT 0;
        """,

        // Adds a number to each save of a player. Older hosts used it to find the newest save, because the clock is unreliable. Saves from
        // before this migration have the number 0.
        """
        ALTER TABLE player ADD COLUMN save_number INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE player_previous ADD COLUMN save_number INTEGER NOT NULL DEFAULT 0;
        """,

        // Adds the sign-in service for which each token was issued: NULL for none, -1 for an unknown one. A token that was created together
        // with its account belongs to no sign-in.
        """
        ALTER TABLE account_token ADD COLUMN sign_in INTEGER DEFAULT -1;
        UPDATE account_token SET sign_in = NULL
            WHERE created <= (SELECT created FROM account WHERE account.player_id = account_token.player_id) + 10000000;
        """,
    ];

    /// <summary>Applies the migrations that a database file still lacks.</summary>
    /// <param name="connection">A connection to a file of this or an older version.</param>
    public static void Upgrade(SqliteConnection connection)
    {
        RecordDigest.AddFunctionTo(connection);
        using SqliteTransaction transaction = connection.BeginTransaction();
        int done = CheckVersion(Describe(connection).Version);
        using SqliteCommand command = connection.CreateCommand();
        command.CommandText = $"{string.Concat(Migrations.Skip(done))} PRAGMA user_version = {Migrations.Length}";
        command.ExecuteNonQuery();
        transaction.Commit();
    }

    /// <summary>
    /// Returns the number of migrations that were applied to a file, and its CREATE statements. The host compares both with the expected
    /// values to detect flipped bits in the schema, which has no checksum.
    /// </summary>
    public static (int Version, string Statements) Describe(SqliteConnection connection) => (
        (int)connection.Number($"PRAGMA user_version")!,
        string.Concat(connection.Query($"SELECT sql FROM sqlite_schema WHERE sql IS NOT NULL ORDER BY name", row => row.GetString(0))));

    /// <summary>Throws if a newer version of the host has written the file. Otherwise, returns the given number.</summary>
    /// <param name="steps">The number of migrations that were applied to a file.</param>
    public static int CheckVersion(int steps)
    {
        if (steps <= Migrations.Length) return steps;
        throw new HostStartException("The records were written by a newer version of the game. Start that version")
        {
            Problem = StorageProblem.TooNew,
        };
    }
}
