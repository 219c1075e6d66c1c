using System.Collections.ObjectModel;

namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ICreateQuestViewModel : IInteractableViewModel
{
    /// <summary>Whether the user can create quests. False until a project has been loaded.</summary>
    IReadOnlyModelItem<bool> CanCreate { get; }

    /// <summary>Creates a quest and opens it.</summary>
    void Create();
}

public interface ISelectorViewModel : IContextProviderViewModel, ICreateQuestViewModel
{
    IReadOnlyModelItem<string?> Filter { get; }
    IReadOnlyModelItem<Editing.IQuest?> Selected { get; }
    IReadOnlyModelItemList<Editing.IQuest> All { get; }
    IReadOnlyModelItemList<Editing.IQuest> Active { get; }
    IReadOnlyModelItemList<ICardViewModel> Cards { get; }

    void Delete(ushort questID);
    void Select(ushort questID);
    void Unselect();
    void SetActive(ushort questID);
    void SetInactive(ushort questID);
    void QuestValidationErrors(ushort questID);
    void QuestValidationWarnings(ushort questID);
}

/// <summary>
/// Provides the list of all quests. When the list opens, it becomes the selected element of the editor, so that the panel with the
/// project's events appears.
/// </summary>
public sealed class SelectorViewModel : NestedStateMachineViewModel<Editing.ISelectorEntryState>, ISelectorViewModel
{
    private readonly Editing.ISelector selector;
    private readonly IContextViewModel context;
    private readonly UnsavedViewModel unsaved;
    private readonly MirroredList<Editing.IQuest, ICardViewModel> cards;
    private readonly ModelItem<bool> canCreate = new(false);

    public SelectorViewModel(
        IReadOnlyNestedStateMachine stateMachine,
        Editing.ISelector selector,
        IContextViewModel context,
        Editing.IValidationInfosModel validationInfos,
        Editing.IData data,
        UnsavedViewModel unsaved)
        : base(stateMachine)
    {
        this.selector = selector;
        this.context = context;
        this.unsaved = unsaved;
        cards = Own(new MirroredList<Editing.IQuest, ICardViewModel>(
            selector.All, quest => new CardViewModel(quest, this, validationInfos)));
        Bind(data.Stored, stored => canCreate.Set(stored is not null));
    }

    public IReadOnlyModelItem<bool> CanCreate => canCreate;
    public IReadOnlyModelItem<string?> Filter => selector.Filter;
    public IReadOnlyModelItem<Editing.IQuest?> Selected => selector.Selected;
    public IReadOnlyModelItemList<Editing.IQuest> All => selector.All;
    public IReadOnlyModelItemList<Editing.IQuest> Active => selector.Active;
    public IReadOnlyModelItemList<ICardViewModel> Cards => cards.Items;

    public void Create() => selector.Create();

    public void Delete(ushort questID) => unsaved.AskBeforeDeleting(questID);

    public void Select(ushort questID) => selector.Select(questID);

    public void Unselect() => selector.Unselect();

    public void SetActive(ushort questID) => selector.SetActive(questID);

    public void SetInactive(ushort questID) => selector.SetInactive(questID);

    public void QuestValidationErrors(ushort questID) => selector.QuestValidationErrors(questID);

    public void QuestValidationWarnings(ushort questID) => selector.QuestValidationWarnings(questID);

    public IReadOnlyDictionary<string, Action> GetOptions() => ReadOnlyDictionary<string, Action>.Empty;

    protected override void Enter() => context.Push(this);
}
