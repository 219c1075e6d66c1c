using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>The bars over the town. Like the town they stay in sight behind a window, and only stop taking taps.</summary>
public sealed class MainscreenView : InteractableView
{
    private FavouriteQuestView questView = null!;

    [Inject]
    public void Initialize(IMainscreenViewModel viewModel)
    {
        base.Initialize(viewModel);
        questView.Initialize(viewModel, viewModel.OnQuestClick);
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        Get<CanvasGroup>()!.Interactable = value;
    }
}
