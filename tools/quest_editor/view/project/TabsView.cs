using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>A tab for the list of quests, then one for each open quest.</summary>
public sealed class TabsView : BaseBindableBehaviour
{
    private TabView proto = null!;

    [Inject]
    public void Initialize(IQuestTabsViewModel viewModel)
    {
        int first = proto.Transform.SiblingIndex;
        IReadOnlyDictionary<ITabViewModel, TabView> tabs = null!;
        tabs = BindViews(viewModel.Tabs, tab =>
        {
            TabView view = proto.Clone();
            view.Transform.SiblingIndex = first + 1 + tabs.Count;
            view.Initialize(tab);
            return view;
        });
    }
}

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

/// <summary>The tab of the list of quests.</summary>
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

public sealed class CreateQuestView : BaseBindableBehaviour
{
    private ButtonView createNewTabButton = null!;

    [Inject]
    public void Initialize(ICreateQuestViewModel viewModel) => createNewTabButton.OnClick.Add(viewModel.Create);
}
