/*
 * Lists the project's events and holds the input for a new one. The name, type and ID flag are
 * kept here until CreateEvent hands them to the holder, which owns the events. The visible list
 * mirrors the holder's, so creating and removing go through the holder and come back as changes of
 * that list. Every edit, including those of the input, passes through Change.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;

public interface ISelectorViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string> Name { get; }
    IReadOnlyModelItem<bool> IdRequired { get; }
    IReadOnlyModelItem<EventTypeEnum> Type { get; }
    IReadOnlyModelItemList<IEventViewModel> Events { get; }

    void CreateEvent();
    void SetName(string name);
    void SetIdRequired(bool isRequired);
    void SetType(EventTypeEnum type);
    void RemoveEvent(ushort eventID);
}

/// <summary>Lists the events of the project, and contains the input for a new event.</summary>
public sealed class SelectorViewModel : NestedStateMachineViewModel<Editing.ISelectorEntryState>, ISelectorViewModel
{
    private readonly Editing.IHolder holder;
    /// <summary>
    /// This and the next two fields are the input for the new event, not data of an existing one.
    /// They start as an empty name, no required ID and the type Action.
    /// </summary>
    private readonly ModelItem<string> name = new("");
    private readonly ModelItem<bool> idRequired = new(false);
    private readonly ModelItem<EventTypeEnum> type = new(EventTypeEnum.Action);
    private readonly MirroredList<IEvent, IEventViewModel> events;

    public SelectorViewModel(IReadOnlyNestedStateMachine stateMachine, Editing.IHolder holder) : base(stateMachine)
    {
        this.holder = holder;
        // The selector is the parent of the entries, which take IsInteractive and IsActive from
        // it.
        events = Own(new MirroredList<IEvent, IEventViewModel>(holder.Events, target => new EventViewModel(target, this)));
    }

    public IReadOnlyModelItem<string> Name => name;
    public IReadOnlyModelItem<bool> IdRequired => idRequired;
    public IReadOnlyModelItem<EventTypeEnum> Type => type;
    public IReadOnlyModelItemList<IEventViewModel> Events => events.Items;

    /// <summary>
    /// Does not reset the input, so the next event starts with the same name, type and flag unless
    /// they are set again.
    /// </summary>
    public void CreateEvent() => Change(() => holder.CreateEvent(name, type, idRequired));

    /// <summary>
    /// The parameter hides the field, so this is needed to reach the item.
    /// </summary>
    public void SetName(string name) => Change(() => this.name.Set(name));

    public void SetIdRequired(bool isRequired) => Change(() => idRequired.Set(isRequired));

    public void SetType(EventTypeEnum type) => Change(() => this.type.Set(type));

    public void RemoveEvent(ushort eventID) => Change(() => holder.DeleteEvent(eventID));

    /// <summary>
    /// Drops the edit without an error while the panel takes no input.
    /// </summary>
    private void Change(Action change)
    {
        if (this.TakesInput()) change();
    }
}
