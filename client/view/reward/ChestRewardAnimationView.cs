using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>A chest shakes and flies open. It bears the pictogram of the chest that was recycled.</summary>
public sealed class ChestRewardAnimationView : RewardAnimationView<IChestAnimationViewModel>
{
    private const string OnlyKnownWay = "chest_open";

    private Image icon = null!;
    private SoundFromAnimator reveal = null!;

    protected override void Prepare()
    {
        icon.Sprite = GetIcon();
        reveal.Sound = $"play_reveal_{ViewModel.Rarity.LowerName()}";
        if (ViewModel.AnimationKey != OnlyKnownWay)
            Log.Warning($"There is no way to open a chest called \"{ViewModel.AnimationKey}\"", this);
    }
}
