using Cinderlot.Host.Records;
using Tarnel.Networking;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Cinderlot.Host.Sessions;

// This part of the class handles the requests that clients can send without a login. Errors are returned as a status, because an exception
// would close the connection.
internal sealed partial class HostConnection
{
    private const string TemporaryError = "The server cannot do that right now";

    private protected override ProtoProjectSettingsResponse OnProjectSettingsRequest(ProtoProjectSettingsRequest request) => new()
    {
        OnlyUniqueNicknames = host.Stores.Accounts.ProjectSettings.OnlyUniqueNicknames,
        NicknameRegexpPattern = host.Stores.Accounts.ProjectSettings.NicknameRegexpPattern,
    };

    private protected override async Task<ProtoRegisterResponse> OnRegisterRequest(ProtoRegisterRequest request)
    {
        var registration = new RegisterRequest(
            request.Nickname,
            ReadClientInfo(request.ClientInfo),
            request.DryRun,
            request.SourceId.Truncate(RegisterRequest.MaxSourceIdLength),
            request.SourceCampaign.Truncate(RegisterRequest.MaxSourceCampaignLength));
        RegisterResponse response = await RunWhileLoggedOutAsync(
            () => host.Registration.RegisterAsync(registration, ClientSubnet.Of(Connection.RemoteEndpoint).ToString()),
            otherwise: new(RegisterStatus.RegisterUnknownError, default, TemporaryError));
        return new() { Status = response.Status, Credentials = response.Credentials.ToProto(), Message = response.Message };
    }

    private protected override async Task<ProtoRestoreAccountResponse> OnRestoreAccountRequest(ProtoRestoreAccountRequest request)
    {
        RestoreAccountResponse response = await RunWhileLoggedOutAsync(
            () => host.Stores.Bindings.RestoreAsync(ServiceCredentials.FromProto(request.ServiceCredentials ?? new())),
            otherwise: new(RestorationStatus.RestorationUnknownError, TemporaryError, default));
        return new() { Status = response.Status, Credentials = response.Credentials.ToProto(), Message = response.Message };
    }

    private protected override async Task<ProtoDeleteAccountResponse> OnDeleteAccountRequest(ProtoDeleteAccountRequest request) => new()
    {
        Status = await RunWhileLoggedOutAsync(
            () => DeleteAsync(Credentials.FromProto(request.Credentials)),
            otherwise: AccountDeletionStatus.DeleteError),
    };

    // Converts the client's description of its device. Invalid values are replaced, because they must not prevent a login.
    private static ClientInfo ReadClientInfo(ProtoClientInfo? sent) => new(
        sent?.DeviceOs ?? "",
        sent?.DeviceModel ?? "",
        Version.TryParse(sent?.Version, out Version? version) ? version : new Version(0, 0),
        sent?.Platform ?? Platform.Unknown);

    private async Task<AccountDeletionStatus> DeleteAsync(Credentials credentials)
    {
        if (host.Stores.Accounts.Check(credentials) != PlayerLoadStatus.Ok) return AccountDeletionStatus.DeleteAccountLoadFailed;

        using IDisposable? slot = host.Slots.TryAcquire(credentials.Id);
        if (slot is null) return AccountDeletionStatus.DeleteAccountIsLocked;

        await host.Stores.DeleteAccountAsync(credentials.Id);
        return AccountDeletionStatus.DeleteSuccess;
    }

    private async Task<T> RunWhileLoggedOutAsync<T>(Func<Task<T>> work, T otherwise)
    {
        try
        {
            T answer = UserSession is null ? await work() : otherwise;
            host.LoginFailure = null;
            return answer;
        }
        catch (Exception error)
        {
            host.LoginFailure = error;
            Logger.Error($"An account request failed: {error}");
            return otherwise;
        }
    }
}
