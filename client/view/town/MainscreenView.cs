using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>The panels above the town. Behind a window, they remain visible, but do not react to clicks.</summary>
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
