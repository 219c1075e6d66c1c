using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using static Zelkor.Proto.Data.ServiceAccountBindingStatus;

namespace Cinderlot.Host.Accounts;

/// <summary>Links sign-ins of external services to players, so that players can restore their account on another device.</summary>
internal sealed class BindingStore(
    Database database, AccountStore accounts, IReadOnlyDictionary<PlayerServiceType, IServiceVerifier> verifiers)
{
    private const string NotVerified = "The sign-in could not be verified";

    public List<ServiceAccountBinding> Load(long playerId) => database.Read(db => db.Query(
        $"SELECT service_account_id, service_type FROM service_binding WHERE player_id = {playerId} ORDER BY service_type",
        row => new ServiceAccountBinding(row.Text("service_account_id"), (PlayerServiceType)row.Number("service_type"))));

    /// <param name="own">The credentials with which the player's current session has logged in.</param>
    /// <param name="credentials">The sign-in to link to the player's account.</param>
    /// <param name="overwrite">
    /// Whether to take the sign-in from another account, and to replace the player's present sign-in of the same service.
    /// </param>
    public async Task<IBindingServiceAccountResult> BindAsync(Credentials own, ServiceCredentials credentials, bool overwrite)
    {
        if (await VerifyAsync(credentials) is not { } account)
            return new BindingServiceAccountResult(BindingAccountVerificationFailed, NotVerified);

        int service = (int)credentials.ServiceType;
        return await database.WriteAsync<BindingServiceAccountResult>(db =>
        {
            long? owner = FindOwner(db, service, account);
            if (owner == own.Id) return new(BindingSuccess);
            if (!overwrite && owner is not null) return new(BindingAlreadyBoundToAnotherAccount, "The sign-in belongs to another account");

            long? another = db.Number($"SELECT 1 FROM service_binding WHERE player_id = {own.Id} AND service_type = {service}");
            if (!overwrite && another is not null) return new(BindingServiceAlreadyBound, "The account already has such a sign-in");

            if (owner is { } loser) Unbind(db, loser, service, own);
            Unbind(db, own.Id, service, own);
            db.Execute($"""
                INSERT INTO service_binding (service_type, service_account_id, player_id) VALUES ({service}, {account}, {own.Id})
                """);
            return new(BindingSuccess, PreviousBoundAccount: owner);
        });
    }

    public async Task<IUnbindingServiceAccountResult> UnbindAsync(Credentials own, PlayerServiceType service)
    {
        bool wasBound = await database.WriteAsync(db => Unbind(db, own.Id, (int)service, own));
        return new UnbindingServiceAccountResult(
            wasBound ? ServiceAccountUnbindingStatus.UnbindingSuccess : ServiceAccountUnbindingStatus.UnbindingNotfound);
    }

    public async Task<RestoreAccountResponse> RestoreAsync(ServiceCredentials credentials)
    {
        if (await VerifyAsync(credentials) is not { } account)
            return new(RestorationStatus.RestorationAccountVerificationFailed, NotVerified, default);

        // The account is found and its token is created in one transaction. If the sign-in were unlinked between two transactions, the new
        // token would remain valid.
        PlayerServiceType service = credentials.ServiceType;
        Credentials restored = await database.WriteAsync(db =>
            FindOwner(db, (int)service, account) is { } owner ? accounts.AddToken(db, owner, service) : default);
        return restored == default
            ? new(RestorationStatus.RestorationAccountNotBound, "No account is linked to this sign-in", default)
            : new(RestorationStatus.RestorationSuccess, "", restored);
    }

    /// <summary>
    /// Checks whether accounts are linked to other sign-ins of the same service, if the given sign-in is not linked to an account. Ignores
    /// other accounts that are blocked.
    /// </summary>
    /// <returns>
    /// True if another sign-in is linked, false if none is. Null if the given sign-in is invalid or linked to an account, or if no player
    /// has logged in yet.
    /// </returns>
    public async Task<bool?> FindOthersAsync(ServiceCredentials credentials)
    {
        if (await VerifyAsync(credentials) is not { } account) return null;

        int service = (int)credentials.ServiceType;
        return database.Read<bool?>(db =>
        {
            if (FindOwner(db, service, account) is not null) return null;
            if (db.Number($"SELECT 1 FROM account WHERE last_login IS NOT NULL AND NOT blocked LIMIT 1") is null) return null;
            return db.Number($"""
                SELECT 1 FROM service_binding JOIN account USING (player_id) WHERE service_type = {service} AND NOT blocked LIMIT 1
                """) is not null;
        });
    }

    /// <summary>
    /// Finds the most recently used account with a sign-in of the same service, and replaces that sign-in by the given one. Does nothing if
    /// the given sign-in already belongs to an account. Never selects a blocked account.
    /// </summary>
    /// <returns>False if the given sign-in is invalid or if there is no such account.</returns>
    public async Task<bool> ReplaceLostAsync(ServiceCredentials credentials)
    {
        if (await VerifyAsync(credentials) is not { } account) return false;

        int service = (int)credentials.ServiceType;
        return await database.WriteAsync(db => FindOwner(db, service, account) is not null || db.Execute($"""
            UPDATE service_binding SET service_account_id = {account}
            WHERE service_type = {service} AND player_id =
                (SELECT player_id FROM service_binding JOIN account USING (player_id)
                WHERE service_type = {service} AND NOT blocked ORDER BY last_login DESC LIMIT 1)
            """) > 0);
    }

    /// <summary>
    /// Unlinks a sign-in and deletes the tokens that may have been issued for it. Otherwise, devices that have used the sign-in would keep
    /// access. The session that requests this keeps its own token, so that players cannot lock themselves out.
    /// </summary>
    /// <returns>False if the player had no sign-in of this service.</returns>
    private static bool Unbind(SqliteConnection db, long playerId, int service, Credentials own)
    {
        if (db.Execute($"DELETE FROM service_binding WHERE player_id = {playerId} AND service_type = {service}") == 0) return false;

        db.Execute($"""
            DELETE FROM account_token
            WHERE player_id = {playerId} AND sign_in IN ({service}, {AccountStore.UnknownSignIn}) AND token_hash <> {Secret.Hash(own.Token)}
            """);
        return true;
    }

    private static long? FindOwner(SqliteConnection db, int service, string account) =>
        db.Number($"SELECT player_id FROM service_binding WHERE service_type = {service} AND service_account_id = {account}");

    // Returns the user's ID at the sign-in service, or null if the credentials are invalid. Only the token proves who the user is. If the
    // client also sends an ID, the ID must match.
    private async Task<string?> VerifyAsync(ServiceCredentials credentials)
    {
        if (string.IsNullOrEmpty(credentials.ServiceToken) || !verifiers.TryGetValue(credentials.ServiceType, out var verifier))
            return null;

        string? account = await verifier.VerifyAsync(credentials.ServiceType, credentials.ServiceToken);
        return string.IsNullOrEmpty(credentials.ServiceAccountId) || credentials.ServiceAccountId == account ? account : null;
    }
}
