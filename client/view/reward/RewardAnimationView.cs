using Brassfold.Cinderlot.ViewModel.Reward;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>The animation before a list of rewards. It remains visible behind the list. By default, a click skips it.</summary>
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

    /// <summary>Whether the player has clicked since the animation started.</summary>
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

        // Deactivate the scene, which removes the sparks of the previous animation if it is still fading out.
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

    /// <summary>Sets the images, texts and sounds that depend on the reward, before the animation starts.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>Adds the steps that must finish before the reward is listed.</summary>
    protected virtual ContinuesPath AddSteps(ContinuesPath path) => path.Add(WaitForEnd).Wait(Afterglow);

    /// <summary>
    /// Returns the image of the item that was opened, bought or recycled. If the image is missing, logs this and returns a general one.
    /// </summary>
    protected Sprite GetIcon()
    {
        if (Stage.Resources.Load<Sprite>(ViewModel.IconSpritePath ?? "") is { } icon) return icon;

        Log.Warning($"The image \"{ViewModel.IconSpritePath}\" of a reward is missing, so a general one is shown", this);
        return Helper.GetSprite("icon/present");
    }

    private Statuses WaitForEnd(ContinuesPath path)
    {
        if (!IsPressed) return path.WaitPr(Duration);

        scene.Play("show_now");
        return Statuses.NextImmediately;
    }
}
