using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using static Zelkor.Proto.Data.ServiceAccountBindingStatus;

namespace Cinderlot.Host.Accounts;

/// <summary>Ties accounts at outside services to players, so that a player finds his account again on another device.</summary>
internal sealed class BindingStore(
    Database database, AccountStore accounts, IReadOnlyDictionary<PlayerServiceType, IServiceVerifier> verifiers)
{
    private const string NotVerified = "The sign-in could not be verified";

    public List<ServiceAccountBinding> Load(long playerId) => database.Read(db => db.Query(
        $"SELECT service_account_id, service_type FROM service_binding WHERE player_id = {playerId} ORDER BY service_type",
        row => new ServiceAccountBinding(row.Text("service_account_id"), (PlayerServiceType)row.Number("service_type"))));

    public async Task<IBindingServiceAccountResult> BindAsync(long playerId, ServiceCredentials credentials, bool overwrite)
    {
        if (await VerifyAsync(credentials) is not { } account)
            return new BindingServiceAccountResult(BindingAccountVerificationFailed, NotVerified);

        int service = (int)credentials.ServiceType;
        return await database.WriteAsync<BindingServiceAccountResult>(db =>
        {
            long? owner = FindOwner(db, service, account);
            if (owner == playerId) return new(BindingSuccess);
            if (!overwrite && owner is not null) return new(BindingAlreadyBoundToAnotherAccount, "That sign-in opens another account");

            long? another = db.Number($"SELECT 1 FROM service_binding WHERE player_id = {playerId} AND service_type = {service}");
            if (!overwrite && another is not null) return new(BindingServiceAlreadyBound, "Another sign-in opens this account");

            db.Execute($"""
                INSERT OR REPLACE INTO service_binding (service_type, service_account_id, player_id)
                VALUES ({service}, {account}, {playerId})
                """);
            return new(BindingSuccess, PreviousBoundAccount: owner);
        });
    }

    public async Task<IUnbindingServiceAccountResult> UnbindAsync(long playerId, PlayerServiceType service)
    {
        int removed = await database.WriteAsync(db =>
            db.Execute($"DELETE FROM service_binding WHERE player_id = {playerId} AND service_type = {(int)service}"));
        return new UnbindingServiceAccountResult(
            removed > 0 ? ServiceAccountUnbindingStatus.UnbindingSuccess : ServiceAccountUnbindingStatus.UnbindingNotfound);
    }

    public async Task<RestoreAccountResponse> RestoreAsync(ServiceCredentials credentials)
    {
        if (await VerifyAsync(credentials) is not { } account)
            return new(RestorationStatus.RestorationAccountVerificationFailed, NotVerified, default);
        if (database.Read(db => FindOwner(db, (int)credentials.ServiceType, account)) is not { } owner)
            return new(RestorationStatus.RestorationAccountNotBound, "No account is bound to that sign-in", default);

        return new(RestorationStatus.RestorationSuccess, "", await accounts.AddTokenAsync(owner));
    }

    private static long? FindOwner(SqliteConnection db, int service, string account) =>
        db.Number($"SELECT player_id FROM service_binding WHERE service_type = {service} AND service_account_id = {account}");

    // Who the user is comes from the token alone; an id that the client names may only agree with it.
    private async Task<string?> VerifyAsync(ServiceCredentials credentials)
    {
        if (string.IsNullOrEmpty(credentials.ServiceToken) || !verifiers.TryGetValue(credentials.ServiceType, out var verifier))
            return null;

        string? account = await verifier.VerifyAsync(credentials.ServiceType, credentials.ServiceToken);
        return string.IsNullOrEmpty(credentials.ServiceAccountId) || credentials.ServiceAccountId == account ? account : null;
    }
}
