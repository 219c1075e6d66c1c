using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

public sealed class TabView : BaseBindableBehaviour
{
    private TextLabel questName = null!;
    private ButtonView selectTabButton = null!, closeTabButton = null!;

    public void Initialize(ITabViewModel viewModel)
    {
        selectTabButton.OnClick.Add(viewModel.Select);
        closeTabButton.OnClick.Add(viewModel.SetInactive);
        Bind(viewModel.IsActive, isActive =>
        {
            selectTabButton.IsChosen = isActive;
            if (isActive) GetInParents<ScrollView>()!.Reveal(RectTransform);
        });
        Bind(viewModel.QuestName, _ => ShowName());
        Bind(viewModel.Saved, _ => ShowName());

        void ShowName()
        {
            string name = $"[{viewModel.ID:000}] {TextLabel.AsTyped(viewModel.QuestName.Value)}";
            questName.Text = viewModel.Saved.Value ? name : $"<b>*{name}</b>";
        }
    }
}
