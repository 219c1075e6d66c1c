namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ITabViewModel : ISelectableViewModel
{
    void Select();
    void SetInactive();
}

/// <summary>Represents the tab of an open quest. It is active while this quest is being edited.</summary>
public sealed class TabViewModel : SelectableVewModel, ITabViewModel
{
    private readonly ModelItem<bool> isActive = new(false);

    public TabViewModel(Editing.IQuest quest, ISelectorViewModel parent) : base(quest, parent) =>
        Bind(parent.Selected, selected => isActive.Set(selected == quest));

    public override IReadOnlyModelItem<bool> IsActive => isActive;

    public void SetInactive() => Command(Parent.SetInactive);
}
