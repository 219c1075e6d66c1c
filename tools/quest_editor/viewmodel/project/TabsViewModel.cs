namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IQuestTabsViewModel
{
    IReadOnlyModelItemList<ITabViewModel> Tabs { get; }
}

/// <summary>A tab for each open quest, in the order in which they were opened.</summary>
public sealed class TabsViewModel(ISelectorViewModel selector) : IQuestTabsViewModel
{
    private readonly MirroredList<Editing.IQuest, ITabViewModel> tabs = new(selector.Active, quest => new TabViewModel(quest, selector));

    public IReadOnlyModelItemList<ITabViewModel> Tabs => tabs.Items;
}

public interface ITabViewModel : ISelectableViewModel
{
    void Select();
    void SetInactive();
}

/// <summary>Is active while its quest is the one that is edited.</summary>
public sealed class TabViewModel : SelectableVewModel, ITabViewModel
{
    private readonly ModelItem<bool> isActive = new(false);

    public TabViewModel(Editing.IQuest quest, ISelectorViewModel parent) : base(quest, parent) =>
        Bind(parent.Selected, selected => isActive.Set(selected == quest));

    public override IReadOnlyModelItem<bool> IsActive => isActive;

    public void SetInactive() => Command(Parent.SetInactive);
}

public interface ISelectorTabVewModel : IInteractableViewModel
{
    void Deselect();
}

/// <summary>The tab of the quest list.</summary>
public sealed class SelectorTabVewModel(IReadOnlyNestedStateMachine stateMachine, Editing.ISelector selector)
    : NestedStateMachineViewModel<Editing.ISelectorEntryState>(stateMachine), ISelectorTabVewModel
{
    public void Deselect() => selector.Unselect();
}
