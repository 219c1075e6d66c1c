/*
 * Offers the button that creates a quest, and keeps it usable only while CanCreate is true.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

public sealed class CreateQuestView : BaseBindableBehaviour
{
    private ButtonView createNewTabButton = null!;

    [Inject]
    public void Initialize(ICreateQuestViewModel viewModel)
    {
        createNewTabButton.OnClick.Add(viewModel.Create);
        Bind(viewModel.CanCreate, canCreate => createNewTabButton.Interactable = canCreate);
    }
}
