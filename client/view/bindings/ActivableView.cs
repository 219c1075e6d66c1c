namespace Brassfold.Common.View.Bindings;

/// <summary>A view that its view-model shows and hides.</summary>
public abstract class ActivableView : BaseBindableBehaviour
{
    [SetByCode]
    public IViewModel? FollowedViewModel { get; private set; }

    /// <summary>To be called from the view's injected method.</summary>
    protected void Initialize(IViewModel viewModel) => FollowedViewModel = viewModel;

    protected override void OnStarted() => Bind(FollowedViewModel!.IsActive, SetActive, cached: false);

    protected virtual void SetActive(bool value)
    {
    }
}
