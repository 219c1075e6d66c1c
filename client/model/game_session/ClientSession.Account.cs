using Brassfold.Common.Model.Account;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    /// <summary>A refusal is a result, not a failure.</summary>
    Task<SocialBindingResult> BindService(bool isOverwrite, PlayerServiceType type, string? userID, string userAccessToken);

    Task<SocialBindingResult> UnbindService(PlayerServiceType type, string userAccessToken);

    /// <summary>A name that the server refuses costs the connection, so check it first. False if another player has it.</summary>
    Task<bool> RenamePlayer(string playerName);
}

public sealed partial class ResponseHandlerModel
{
    public IAccountManager AccountManager => Get<IAccountManager>();
}

// Requests about the account rather than the world.
public sealed partial class ClientSession
{
    public async Task<SocialBindingResult> BindService(bool isOverwrite, PlayerServiceType type, string? userID, string userAccessToken)
    {
        Msg.BindServiceResponse response = await AskAboutService(
            Calls.BindService, new((int)type, userID ?? "", userAccessToken, isOverwrite));

        SetReward(response.RewardIndex);
        return ToBindingResult(response);
    }

    public async Task<SocialBindingResult> UnbindService(PlayerServiceType type, string userAccessToken) =>
        ToBindingResult(await AskAboutService(Calls.UnbindService, new() { ServiceType = (int)type, UserAccessToken = userAccessToken }));

    public async Task<bool> RenamePlayer(string playerName) =>
        await ExecuteForAnyResultAsync(Calls.RenamePlayer.Name, playerName) is not false;

    private static SocialBindingResult ToBindingResult(Msg.BindServiceResponse response) =>
        new(response.Success, (PlayerServiceType)response.ServiceType, (BindSocialFailureReason)response.FailureReason);

    private async Task<Msg.BindServiceResponse> AskAboutService(
        Call<Msg.BindServiceRequest, Msg.BindServiceResponse> call, Msg.BindServiceRequest request)
    {
        // Not the request's own text, which holds the token.
        Log.Info($"{call} request: {(PlayerServiceType)request.ServiceType}, overwrite: {request.IsOverwrite}");
        Msg.BindServiceResponse response = await ExecuteAsync(call, request);
        Log.Info($"{call} responce: {response}");
        return response;
    }
}
