using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows a tab for each open quest, next to the tab of the quest list.</summary>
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
