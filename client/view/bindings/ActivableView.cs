namespace Brassfold.Common.View.Bindings;

/// <summary>A view that its view-model shows and hides.</summary>
public abstract class ActivableView : BaseBindableBehaviour
{
    [SetByCode]
    private IViewModel viewModel = null!;

    /// <summary>To be called from the view's injected method.</summary>
    protected void Initialize(IViewModel viewModel) => this.viewModel = viewModel;

    protected override void OnStarted() => Bind(viewModel.IsActive, SetActive, cached: false);

    protected virtual void SetActive(bool value)
    {
    }
}
