namespace Brassfold.Common.View.Bindings;

/// <summary>A view that is shown and hidden by its view-model.</summary>
public abstract class ActivableView : BaseBindableBehaviour
{
    [SetByCode]
    public IViewModel? FollowedViewModel { get; private set; }

    /// <summary>
    /// Connects the view with its view-model. Must be called before <c>base.OnStarted()</c>, normally by the <c>[Inject]</c> method of a
    /// subclass.
    /// </summary>
    protected void Initialize(IViewModel viewModel) => FollowedViewModel = viewModel;

    protected override void OnStarted() => Bind(FollowedViewModel!.IsActive, SetActive, cached: false);

    protected virtual void SetActive(bool value)
    {
    }
}
