using Brassfold.Cinderlot.ViewModel.Reward;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Plays before a reward is listed: its source trembles and bursts. A tap jumps to the end.</summary>
public abstract class RewardAnimationView<TViewModel> : DefaultAnimatedView where TViewModel : class, IBaseRewardAnimationViewModel
{
    private const float Duration = 2;
    private const float Afterglow = 0.2f;

    private Animator salvageAnima = null!;
    private Button stopButton = null!;
    private ShatteredImage salvageSprite = null!;
    private SceneObject salvageBlueprintGo = null!;
    private bool isNeedStopAnimation;

    protected override bool AnimateWithScale => false;

    protected TViewModel ViewModel { get; private set; } = null!;

    protected virtual bool IsBlueprint => false;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        ViewModel = viewModel;
        base.Initialize(viewModel);
        stopButton.AddSingleAction(() => isNeedStopAnimation = true);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        salvageAnima.Owner.SetActive(value);
        Path = value ? new ContinuesPath().Add(WaitForEnd).Wait(Afterglow).Add(ViewModel.Next) : null;
        if (!value) return;

        isNeedStopAnimation = false;
        salvageBlueprintGo.SetActive(IsBlueprint);
        salvageSprite.Sprite = Stage.Resources.Load<Sprite>(ViewModel.IconSpritePath ?? "") ?? Stage.Resources.Picture("icon/present");
        salvageAnima.Play("show");
    }

    private Statuses WaitForEnd(ContinuesPath path)
    {
        if (!isNeedStopAnimation) return path.WaitPr(Duration);

        salvageAnima.Play("show_now");
        return Statuses.NextImmediately;
    }
}

/// <summary>A thing is taken apart; a plan does so on its blue paper.</summary>
public sealed class RecycleRewardAnimationView : RewardAnimationView<IRecycleAnimationViewModel>
{
    protected override bool IsBlueprint => ViewModel.IsBlueprint;
}

/// <summary>A chest bursts open.</summary>
public sealed class ChestRewardAnimationView : RewardAnimationView<IChestAnimationViewModel>;

/// <summary>A pack of gems bursts open.</summary>
public sealed class HardOfferRewardAnimationView : RewardAnimationView<IHardOfferAnimationViewModel>;

/// <summary>The day's parcel bursts open.</summary>
public sealed class SubscriptionRewardAnimationView : RewardAnimationView<ISubscriptionAnimationViewModel>;
