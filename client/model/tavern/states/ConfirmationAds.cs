using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IConfirmationAdsTavern : INestedState;

/// <summary>Asks for confirmation before the player watches a video to get new recruits.</summary>
public sealed class ConfirmationAds(IMessageInfo messageInfo, ITavernRecrutingModel recruiting)
    : BaseConfirmationAds(messageInfo, recruiting), IConfirmationAdsTavern
{
    protected override string MessageKey => recruiting.HasFreeRecruit ? "tavern_free_recruit_leaves" : "bar_ad_confirm";
}
