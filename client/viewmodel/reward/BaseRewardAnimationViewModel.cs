namespace Brassfold.Cinderlot.ViewModel.Reward;

public interface IBaseRewardAnimationViewModel : IInteractableViewModel
{
    event Action OnNext;

    string? IconSpritePath { get; }
    bool IsEmpty { get; }

    void Setup(IRewardResultViewModel args);
    void Show();

    /// <summary>
    /// Continues with the reward window at the end of the animation. The scene of the animation stays visible behind this window.
    /// </summary>
    void Next();

    void Close();
}

/// <summary>Base class for the animations before the reward window opens.</summary>
public abstract class BaseRewardAnimationViewModel : IBaseRewardAnimationViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<bool> isInteractive = new(false);

    public event Action? OnNext;

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    public string? IconSpritePath => Args?.IconSpritePath;

    public bool IsEmpty => Args?.IsEmpty != false;

    protected IRewardResultViewModel? Args { get; private set; }

    public void Setup(IRewardResultViewModel args) => Args = args;

    public void Show()
    {
        isInteractive.Set(true);
        isActive.Set(true);
    }

    public void Next()
    {
        OnNext?.Invoke();
        isInteractive.Set(false);
    }

    public void Close() => isActive.Set(false);
}
