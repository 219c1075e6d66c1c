namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IQuestTabsViewModel
{
    IReadOnlyModelItemList<ITabViewModel> Tabs { get; }
}

/// <summary>Provides a tab for each open quest, in the order in which the quests were opened.</summary>
public sealed class TabsViewModel(ISelectorViewModel selector) : IQuestTabsViewModel
{
    private readonly MirroredList<Editing.IQuest, ITabViewModel> tabs = new(selector.Active, quest => new TabViewModel(quest, selector));

    public IReadOnlyModelItemList<ITabViewModel> Tabs => tabs.Items;
}
