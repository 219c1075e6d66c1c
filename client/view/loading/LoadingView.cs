namespace Brassfold.Common.View.Fsm;

/// <summary>The title picture, and below it how far the load has come.</summary>
public sealed class LoadingView : DefaultView
{
    private TextLabel statusLabel = null!;
    private TextLabel percentLabel = null!;
    private Image fillImage = null!;
    private SceneObject progress = null!;

    [Inject]
    public void Initialize(ILoadingViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.Empty, empty => progress.SetActive(!empty));
        Bind(viewModel.Progress, ShowProgress);
        BindText(statusLabel, viewModel.Status);
    }

    private void ShowProgress(float share) => (fillImage.FillAmount, percentLabel.Text) = (share, $"{share:P0}");
}
