using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows the tab that leads from an open quest back to the list of quests.</summary>
public sealed class SelectorTabView : BaseBindableBehaviour
{
    private ButtonView selectTabButton = null!;

    [Inject]
    public void Initialize(ISelectorTabVewModel viewModel)
    {
        selectTabButton.OnClick.Add(viewModel.Deselect);
        Bind(viewModel.IsActive, isActive => selectTabButton.IsChosen = isActive);
    }
}
