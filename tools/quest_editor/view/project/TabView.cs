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

    /// <summary>
    /// Updates the tab, but not while the mouse button is pressed. The press can store a new name from a text field. If the tab immediately
    /// changed its width, the pressed tab or button would move away from the mouse and miss the click.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (Stage.Input.Touches.Count == 0) base.OnLateFrame();
    }
}
