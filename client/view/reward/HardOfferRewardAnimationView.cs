using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Gems fall onto a heap behind the pack that was bought.</summary>
public sealed class HardOfferRewardAnimationView : RewardAnimationView<IHardOfferAnimationViewModel>
{
    private Image icon = null!;

    protected override void Prepare() => icon.Sprite = GetIcon();
}
