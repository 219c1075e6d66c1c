namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ICardViewModel : ISelectableViewModel
{
    IReadOnlyModelItem<bool> IsHidden { get; }
    IReadOnlyModelItemList<Editing.ITag> Tags { get; }
    IReadOnlyModelItemList<IValidationInfo> Errors { get; }
    IReadOnlyModelItemList<IValidationInfo> Warnings { get; }
    IValidationInfoButtonViewModel ErrorsButtonViewModel { get; }
    IValidationInfoButtonViewModel WarningsButtonViewModel { get; }

    void Select();
    void Delete();
    void SetHidden(bool value);
}

/// <summary>Represents a quest in the list, with the results of its last validation.</summary>
public sealed class CardViewModel : SelectableVewModel, ICardViewModel
{
    public CardViewModel(Editing.IQuest quest, ISelectorViewModel parent, Editing.IValidationInfosModel validationInfos)
        : base(quest, parent)
    {
        Errors = validationInfos.GetQuestErrors(ID);
        Warnings = validationInfos.GetQuestWarnings(ID);
        ErrorsButtonViewModel = Counting("Validation errors", Errors, parent.QuestValidationErrors);
        WarningsButtonViewModel = Counting("Warnings", Warnings, parent.QuestValidationWarnings);
    }

    public override IReadOnlyModelItem<bool> IsActive => Parent.IsActive;
    public IReadOnlyModelItem<bool> IsHidden => Quest.IsHidden;
    public IReadOnlyModelItemList<IValidationInfo> Errors { get; }
    public IReadOnlyModelItemList<IValidationInfo> Warnings { get; }
    public IValidationInfoButtonViewModel ErrorsButtonViewModel { get; }
    public IValidationInfoButtonViewModel WarningsButtonViewModel { get; }

    public void Delete() => Command(Parent.Delete);

    public void SetHidden(bool value) => Command(_ => Quest.SetHidden(value));

    private ValidationInfoButtonViewModel Counting(string label, IReadOnlyModelItemList<IValidationInfo> infos, Action<ushort> show)
    {
        ValidationInfoButtonViewModel button = Own(new ValidationInfoButtonViewModel(label));
        button.Initialize(infos, () => Command(show));
        return button;
    }
}
