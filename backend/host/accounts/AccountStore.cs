using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Creates and deletes accounts, and checks the tokens with which players log in.</summary>
internal sealed class AccountStore(Database database, TimeProvider time, bool uniqueNicknames)
{
    /// <summary>Marks tokens from older hosts, which did not store the sign-in service for which they had issued a token.</summary>
    public const int UnknownSignIn = -1;

    private const int MaxDeviceTextLength = 200;
    private const int MaxTokens = 10; // for all sign-ins of an account together, and as many of its own
    private const int DeletionBatchSize = 500; // accounts per transaction; limited, because players' saves wait for each transaction
    private static readonly TimeSpan UnusedLifetime = TimeSpan.FromDays(1);

    /// <summary>The rules for nicknames, as the host sends them to clients.</summary>
    public ProjectSettings ProjectSettings => new(uniqueNicknames, PlayerNames.Pattern);

    public bool HasAccounts => database.Read(db => db.Number($"SELECT 1 FROM account LIMIT 1")) is not null;

    private DateTime Now => time.GetUtcNow().UtcDateTime;

    /// <summary>
    /// Creates an account, unless the request is only a check (<see cref="RegisterRequest.DryRun"/>), or nicknames must be unique and this
    /// one is taken.
    /// </summary>
    /// <param name="request">The registration. Its nickname must be valid, but may belong to another player.</param>
    public Task<RegisterResponse> RegisterAsync(RegisterRequest request) => database.WriteAsync<RegisterResponse>(db =>
    {
        if (IsTaken(db, request.Nickname))
            return new(RegisterStatus.RegisterNicknameTaken, default, "The nickname is taken");

        return new(RegisterStatus.RegisterSuccess, request.DryRun ? default : Create(db, request), "");
    });

    /// <summary>
    /// If nicknames must be unique, stores a player's new nickname immediately, so that two players cannot choose the same one. Otherwise,
    /// the player's next save stores it.
    /// </summary>
    /// <returns>False if nicknames must be unique and another player has this one.</returns>
    public async Task<bool> TryClaimNicknameAsync(long playerId, string nickname) => !uniqueNicknames || await database.WriteAsync(db =>
        !IsTaken(db, nickname, exceptPlayer: playerId)
        && db.Execute($"UPDATE player SET nickname = {nickname} WHERE player_id = {playerId}") > 0);

    /// <summary>
    /// Checks a player's token. After a rejection, the client may register a new account, so a database error is thrown instead of returned
    /// as a rejection.
    /// </summary>
    public PlayerLoadStatus Check(Credentials credentials)
    {
        byte[] digest = Secret.Hash(credentials.Token);
        if (Find() is { } status) return status;
        if (!ExistsWithoutIndex()) return PlayerLoadStatus.WrongCredentials;

        database.Repair();
        return Find() ?? throw new InvalidDataException($"The account of player {credentials.Id} is damaged");

        PlayerLoadStatus? Find() => database.Read(db => db.Query(
            $"SELECT token_hash, blocked FROM account_token JOIN account USING (player_id) WHERE player_id = {credentials.Id}",
            row => (Matches: Secret.AreEqual((byte[])row["token_hash"], digest), IsBlocked: row.Number("blocked") != 0)))
            .Where(token => token.Matches)
            .Select(token => (PlayerLoadStatus?)(token.IsBlocked ? PlayerLoadStatus.Blocked : PlayerLoadStatus.Ok))
            .FirstOrDefault();

        // Searches for the token by its hash and not by the player ID. So this finds the token even if the disk has damaged the account or
        // the index of player IDs.
        bool ExistsWithoutIndex() => database.Read(db => db.Number(
            $"SELECT 1 FROM account_token WHERE token_hash = {digest} AND +player_id = {credentials.Id}")) is not null;
    }

    public Task SaveLoginAsync(Credentials credentials, ClientInfo client) => database.WriteAsync(db => db.Execute($"""
        UPDATE account
            SET last_login = {Now}, client_version = {client.ClientVersion}, platform = {(int)client.Platform},
                device_model = {client.DeviceModel.Truncate(MaxDeviceTextLength)},
                device_os = {client.DeviceOs.Truncate(MaxDeviceTextLength)}
            WHERE player_id = {credentials.Id};
        UPDATE account_token SET last_used = {Now} WHERE token_hash = {Secret.Hash(credentials.Token)}
        """));

    /// <summary>
    /// Creates a new token for the last used account. If that account is linked to a sign-in service, also creates one for the last used
    /// account without such a link. Ignores blocked accounts.
    /// </summary>
    public Task<(Credentials Last, Credentials Guest)> ReplaceLostTokensAsync() => database.WriteAsync(db =>
    {
        long? last = db.Number($"SELECT player_id FROM account WHERE NOT blocked ORDER BY last_login DESC LIMIT 1");
        long? guest = db.Number($"""
            SELECT player_id FROM account
                WHERE NOT blocked AND player_id NOT IN (SELECT player_id FROM service_binding)
                    AND {last} IN (SELECT player_id FROM service_binding)
                ORDER BY last_login DESC LIMIT 1
            """);
        return (AddToFound(last), AddToFound(guest));

        Credentials AddToFound(long? playerId) => playerId is { } found ? AddToken(db, found) : default;
    });

    /// <summary>Returns a player's nickname and whether the player is blocked, or null if the player does not exist.</summary>
    public (string Nickname, bool IsBlocked)? Find(long playerId) => database.Read(db => db.Query(
        $"SELECT nickname, blocked FROM account JOIN player USING (player_id) WHERE player_id = {playerId}",
        row => ((string, bool)?)(row.Text("nickname"), row.Number("blocked") != 0)).SingleOrDefault());

    public Task BlockAsync(long playerId) =>
        database.WriteAsync(db => db.Execute($"UPDATE account SET blocked = 1 WHERE player_id = {playerId}"));

    public Task UnblockAsync(long playerId) =>
        database.WriteAsync(db => db.Execute($"UPDATE account SET blocked = 0 WHERE player_id = {playerId}"));

    /// <summary>Deletes a player from the database. <see cref="Stores.DeleteAccountAsync"/> also deletes an outdated copy.</summary>
    public Task DeleteAsync(long playerId) => database.WriteAsync(db => Delete(db, [playerId]));

    /// <summary>Deletes accounts that were created more than a day ago, but never used. One call deletes only a limited number.</summary>
    /// <param name="isUsed">Returns true for players who must be kept although the database does not contain their login yet.</param>
    /// <returns>False if there may be more unused accounts.</returns>
    public Task<bool> DeleteUnusedAsync(Func<long, bool> isUsed) => database.WriteAsync(db =>
    {
        List<long> found = db.Query(
            $"""
            SELECT player_id FROM account JOIN player USING (player_id)
                WHERE last_login IS NULL AND data IS NULL AND account.created < {Now - UnusedLifetime}
                    AND player_id NOT IN (SELECT player_id FROM player_previous)
                    AND player_id NOT IN (SELECT player_id FROM service_binding)
                LIMIT {DeletionBatchSize}
            """,
            row => row.GetInt64(0));
        Delete(db, found.Where(player => !isUsed(player)));
        return found.Count < DeletionBatchSize;
    });

    /// <summary>
    /// Creates an additional token, for example for another device. If there are too many, deletes the oldest. A token for a sign-in never
    /// replaces the account's own tokens, because a device without the sign-in could not get a new one.
    /// </summary>
    /// <param name="db">The connection of the transaction to which the new token belongs.</param>
    /// <param name="playerId">The player who can log in with the token.</param>
    /// <param name="signIn">The service of the sign-in for which the token is issued, or null for the account's own token.</param>
    public Credentials AddToken(SqliteConnection db, long playerId, PlayerServiceType? signIn = null)
    {
        string token = Secret.Create();
        db.Execute($"""
            INSERT INTO account_token (token_hash, player_id, created, sign_in)
            VALUES ({Secret.Hash(token)}, {playerId}, {Now}, {(int?)signIn});
            DELETE FROM account_token WHERE rowid IN
                (SELECT rowid FROM account_token WHERE player_id = {playerId} AND (sign_in IS NULL) = {signIn is null}
                    ORDER BY rowid DESC LIMIT -1 OFFSET {MaxTokens})
            """);
        return new(playerId, token);
    }

    /// <summary>
    /// Deletes accounts and all of their data. Foreign keys delete most of it. Analytics events are deleted explicitly, because otherwise
    /// they would only lose their player ID.
    /// </summary>
    private static int Delete(SqliteConnection db, IEnumerable<long> players) => players.Sum(player => db.Execute($"""
        DELETE FROM analytics_event WHERE player_id = {player};
        DELETE FROM account WHERE player_id = {player}
        """));

    private bool IsTaken(SqliteConnection db, string nickname, long exceptPlayer = 0) => uniqueNicknames
        && db.Number($"SELECT 1 FROM player WHERE nickname = {nickname} COLLATE NOCASE AND player_id <> {exceptPlayer}") is not null;

    private Credentials Create(SqliteConnection db, RegisterRequest request)
    {
        ClientInfo client = request.ClientInfo;
        long playerId = db.Number($"""
            INSERT INTO account (created, source_id, source_campaign, device_model, device_os, client_version, platform)
            VALUES ({Now}, {request.SourceId}, {request.SourceCampaign}, {client.DeviceModel.Truncate(MaxDeviceTextLength)},
                {client.DeviceOs.Truncate(MaxDeviceTextLength)}, {client.ClientVersion}, {(int)client.Platform})
            RETURNING player_id
            """)!.Value;
        db.Execute($"INSERT INTO player (player_id, nickname, created, last_update) VALUES ({playerId}, {request.Nickname}, {Now}, {Now})");
        return AddToken(db, playerId);
    }
}
