using Brassfold.Cinderlot.Lib.Model.Shop;
using Tarnel.Rpc;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private const int NoBindingReward = -1;

    [RemotingMethod(nameof(Calls.BindService))]
    public async Task<Msg.BindServiceResponse> BindService(Msg.BindServiceRequest bindRequest)
    {
        var service = (PlayerServiceType)bindRequest.ServiceType;
        bool wasBound = player.ServiceAccountBindings.GetValueOrDefault(service) is not null;
        string? userId = bindRequest.UserID == "" ? null : bindRequest.UserID;
        var credentials = new ServiceCredentials(service, userId, bindRequest.UserAccessToken);

        BindSocialFailureReason reason = (await player.BindServiceAccount(credentials, bindRequest.IsOverwrite)).Status switch
        {
            ServiceAccountBindingStatus.BindingSuccess => BindSocialFailureReason.None,
            ServiceAccountBindingStatus.BindingServiceAlreadyBound => BindSocialFailureReason.AnotherAccountAlreadyBound,
            ServiceAccountBindingStatus.BindingAlreadyBoundToAnotherAccount => BindSocialFailureReason.BoundToAnotherAccount,
            ServiceAccountBindingStatus.BindingAccountVerificationFailed => BindSocialFailureReason.VerificationFailed,
            _ => BindSocialFailureReason.Unknown,
        };

        Msg.BindServiceResponse response = DescribeBinding(service, reason);
        bool earnsReward = response.Success && !wasBound && service == PlayerServiceType.ServiceTypeFacebook;
        response.RewardIndex = earnsReward && TryPayBindingReward() ? 0 : NoBindingReward;
        return response;
    }

    [RemotingMethod(nameof(Calls.UnbindService))]
    public async Task<Msg.BindServiceResponse> UnbindService(Msg.BindServiceRequest bindRequest)
    {
        var service = (PlayerServiceType)bindRequest.ServiceType;
        try
        {
            return DescribeBinding(service, (await player.UnbindServiceAccount(service)).Status switch
            {
                ServiceAccountUnbindingStatus.UnbindingSuccess => BindSocialFailureReason.None,
                ServiceAccountUnbindingStatus.UnbindingNotfound => BindSocialFailureReason.None,
                ServiceAccountUnbindingStatus.UnbindingAccountVerificationFailed => BindSocialFailureReason.VerificationFailed,
                _ => BindSocialFailureReason.Unknown,
            });
        }
        catch (Exception error)
        {
            log.Warn($"Unbinding {service} failed: {error.Message}");
            return DescribeBinding(service, BindSocialFailureReason.Unknown);
        }
    }

    /// <summary>
    /// Pays the reward for an account that the player linked while he was logging in. It could not be paid immediately, because his data
    /// was not loaded yet.
    /// </summary>
    private void Binding_OnStarting()
    {
        if (player.ServiceAccountBindings.GetValueOrDefault(PlayerServiceType.ServiceTypeFacebook) is not null) TryPayBindingReward();
    }

    // Pays the reward for linking an account, but only once. Otherwise, players could get any number of gems by unlinking and linking their
    // account.
    private bool TryPayBindingReward()
    {
        if (modelPlayer is null || !Shop.TryClaimFacebookReward()) return false;

        foreach (CurrencyOfferContent gift in Shop.FacebookRewardContent.OfType<CurrencyOfferContent>())
            modelPlayer.Currencies.Add(gift.CurrencyType, gift.Amount, out _);
        RequestCheckpoint();
        return true;
    }

    private Msg.BindServiceResponse DescribeBinding(PlayerServiceType service, BindSocialFailureReason reason) => new()
    {
        Success = reason == BindSocialFailureReason.None,
        FailureReason = (int)reason,
        ServiceType = (int)service,
        ServiceAccountBindings = { GetBoundServices() },
    };

    private IEnumerable<int> GetBoundServices() =>
        player.ServiceAccountBindings.Values.Where(binding => binding is not null).Select(binding => (int)binding.ServiceType);
}
