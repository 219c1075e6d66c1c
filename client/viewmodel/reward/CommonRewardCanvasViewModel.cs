namespace Brassfold.Cinderlot.ViewModel.Reward;

public interface ICommonRewardCanvasViewModel : IInteractableViewModel
{
    event Action OnClose;

    IReadOnlyModelItem<IRewardResultViewModel?> CurrentReward { get; }

    void Show(IRewardResultViewModel reward);
    void TakeButton();
}

/// <summary>
/// View-model of the reward window. It does not depend on the state machine of the windows, so it stays open when the game loads again.
/// </summary>
public sealed class CommonRewardCanvasViewModel : ICommonRewardCanvasViewModel
{
    private readonly ModelItem<IRewardResultViewModel?> currentReward = new(null);
    private readonly ModelItem<bool> isActive = new(false);

    public event Action? OnClose;

    public IReadOnlyModelItem<IRewardResultViewModel?> CurrentReward => currentReward;

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isActive;

    public void Show(IRewardResultViewModel reward)
    {
        currentReward.Set(reward);
        isActive.Set(true);
    }

    public void TakeButton()
    {
        if (!isActive.Value) return;

        isActive.Set(false);
        OnClose?.Invoke();
    }
}
