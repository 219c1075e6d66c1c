using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IConfirmationAdsTavern : INestedState;

/// <summary>Asks whether the player wants to watch a video for new recruits.</summary>
public sealed class ConfirmationAds(IMessageInfo messageInfo, ITavernRecrutingModel recruiting)
    : BaseConfirmationAds(messageInfo, recruiting), IConfirmationAdsTavern
{
    protected override string MessageKey => recruiting.HasFreeRecruit ? "tavern_free_recruit_leaves" : "bar_ad_confirm";
}
