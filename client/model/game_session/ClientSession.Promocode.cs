using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Reward;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void ApplyPromocodeRequest(string promocode);
}

public sealed partial class ResponseHandlerModel
{
    public IPromocodeModelInternal PromocodeModel => Get<IPromocodeModelInternal>();
}

public sealed partial class ClientSession
{
    public void ApplyPromocodeRequest(string promocode) => Send(Calls.ApplyPromocode, promocode);

    [RemotingMethod(nameof(Pushes.ApplyPromocodeResponse))]
    public void ApplyPromocodeResponse(Msg.ApplyPromocodeResponse response)
    {
        var status = (PromocodeResponseStatus)response.ApplyingStatus;
        Models.PromocodeModel.ApplyPromocodeResponse(status);
        if (status != PromocodeResponseStatus.Success) return;

        AddReward(response.AddedReward, RewardSourceEnum.Promocode);
        OxmireAnalytics.Report(() => new BehaviourPromoCodeAccepted(response.Promocode));
    }
}
