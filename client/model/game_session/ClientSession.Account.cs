using Brassfold.Common.Model.Account;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    /// <summary>Binds a sign-in service to the account. If the server refuses this, the result contains the reason.</summary>
    Task<SocialBindingResult> BindService(bool isOverwrite, PlayerServiceType type, string? userID, string userAccessToken);

    Task<SocialBindingResult> UnbindService(PlayerServiceType type, string userAccessToken);

    /// <summary>
    /// Renames the player. Returns false if names must be unique and another player has this name. If the name is invalid, the connection
    /// is closed, so check it first.
    /// </summary>
    Task<bool> RenamePlayer(string playerName);
}

public sealed partial class ResponseHandlerModel
{
    public IAccountManager AccountManager => Get<IAccountManager>();
}

// This part sends the requests about the player's account.
public sealed partial class ClientSession
{
    public async Task<SocialBindingResult> BindService(bool isOverwrite, PlayerServiceType type, string? userID, string userAccessToken)
    {
        Msg.BindServiceResponse response = await RequestServiceChange(
            Calls.BindService, new((int)type, userID ?? "", userAccessToken, isOverwrite));

        SetReward(response.RewardIndex);
        return ToBindingResult(response);
    }

    public async Task<SocialBindingResult> UnbindService(PlayerServiceType type, string userAccessToken) =>
        ToBindingResult(await RequestServiceChange(
            Calls.UnbindService, new() { ServiceType = (int)type, UserAccessToken = userAccessToken }));

    public async Task<bool> RenamePlayer(string playerName) =>
        await ExecuteForAnyResultAsync(Calls.RenamePlayer.Name, playerName) is not false;

    private static SocialBindingResult ToBindingResult(Msg.BindServiceResponse response) =>
        new(response.Success, (PlayerServiceType)response.ServiceType, (BindSocialFailureReason)response.FailureReason);

    private async Task<Msg.BindServiceResponse> RequestServiceChange(
        Call<Msg.BindServiceRequest, Msg.BindServiceResponse> call, Msg.BindServiceRequest request)
    {
        // The token must not be logged.
        Log.Info($"{call} request: {(PlayerServiceType)request.ServiceType}, overwrite: {request.IsOverwrite}");
        Msg.BindServiceResponse response = await ExecuteAsync(call, request);
        Log.Info($"{call} responce: {response}");
        return response;
    }
}
