using Brassfold.Cinderlot.ViewModel.Reward;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>A scene that plays before a reward is listed, and stays behind the list. A press jumps to its last picture.</summary>
public abstract class RewardAnimationView<TViewModel> : DefaultAnimatedView, IRewardShow
    where TViewModel : class, IBaseRewardAnimationViewModel
{
    private const float Duration = 2;
    private const float Afterglow = 0.2f;

    private Animator scene = null!;
    private AdvancedButton stopButton = null!;

    protected override bool AnimateWithScale => false;

    protected TViewModel ViewModel { get; private set; } = null!;

    protected Animator Scene => scene;

    /// <summary>Whether the player has pressed since the scene began.</summary>
    protected bool IsPressed { get; private set; }

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        ViewModel = viewModel;
        base.Initialize(viewModel);
        stopButton.Setup(() => IsPressed = true, SoundManager);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        Path = value ? AddSteps(new ContinuesPath()).Add(ViewModel.Next) : null;
        if (!value) return;

        IsPressed = false;

        // The scene before may still be fading, and its sparks flying.
        scene.Owner.SetActive(false);
        scene.Owner.SetActive(true);
        Prepare();
        scene.Play("show");
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        scene.Owner.SetActive(false);
    }

    /// <summary>Sets up what differs from one reward to the next.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>What must have happened before the reward is listed.</summary>
    protected virtual ContinuesPath AddSteps(ContinuesPath path) => path.Add(WaitForEnd).Wait(Afterglow);

    /// <summary>The picture of what was opened. A missing one is logged, and must not keep the reward from the player.</summary>
    protected Sprite GetIcon()
    {
        if (Stage.Resources.Load<Sprite>(ViewModel.IconSpritePath ?? "") is { } icon) return icon;

        Log.Warning($"A reward has no picture \"{ViewModel.IconSpritePath}\"", this);
        return Helper.GetSprite("icon/present");
    }

    private Statuses WaitForEnd(ContinuesPath path)
    {
        if (!IsPressed) return path.WaitPr(Duration);

        scene.Play("show_now");
        return Statuses.NextImmediately;
    }
}
