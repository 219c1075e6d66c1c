using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.ViewModel.Reward;

/// <summary>
/// Shows the reward window for each reward, after an animation for some sources, and reports when the player has taken the reward.
/// </summary>
public sealed class RewardViewModel(
    IRewardModel rewardModel,
    ISubscriptionAnimationViewModel subscription,
    IHardOfferAnimationViewModel hardOffer,
    IRecycleAnimationViewModel recycle,
    IChestAnimationViewModel chest,
    ICommonRewardCanvasViewModel canvas) : BaseBindable
{
    private readonly IBaseRewardAnimationViewModel[] animations = [subscription, hardOffer, recycle, chest];
    private IRewardResultViewModel? result;

    [Inject]
    public void Initialize()
    {
        foreach (IBaseRewardAnimationViewModel animation in animations) animation.OnNext += () => canvas.Show(result!);
        canvas.OnClose += Canvas_OnClose;

        // Close the window when another player logs in or the player's data are deleted, but not when the game only loads again.
        rewardModel.OnCleared += Withdraw;
        Bind(rewardModel.CurrentReward, ShowReward);
    }

    private void ShowReward(IRewardArgs? reward)
    {
        if (reward is null) return;

        result = new RewardResultViewModel(reward);
        IBaseRewardAnimationViewModel? animation = reward.Source switch
        {
            RewardSourceEnum.Subscription => subscription,
            RewardSourceEnum.ShopHard => hardOffer,
            RewardSourceEnum.Recycle => string.IsNullOrEmpty(result.AnimationKey) ? recycle : chest,
            _ => null,
        };

        animation?.Setup(result);
        if (animation is null) canvas.Show(result);
        else animation.Show();
    }

    private void Withdraw()
    {
        CloseAnimations();
        canvas.TakeButton();
    }

    private void Canvas_OnClose()
    {
        CloseAnimations();
        rewardModel.TakeButtonPressed();
    }

    private void CloseAnimations()
    {
        foreach (IBaseRewardAnimationViewModel animation in animations) animation.Close();
    }
}
