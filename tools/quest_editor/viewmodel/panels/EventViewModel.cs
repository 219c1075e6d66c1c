/*
 * Presents one event of the project as a read-only entry. The data comes from the model's event,
 * and IsInteractive and IsActive from the parent, so an entry follows the state of the list that
 * contains it. Changes to events are made through that parent.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;

public interface IEventViewModel : IInteractableViewModel
{
    ushort ID { get; }
    EventTypeEnum Type { get; }
    bool IdRequired { get; }

    /// <summary>Whether the event exists in every project. Such events cannot be removed.</summary>
    bool Buildin { get; }

    IReadOnlyModelItem<string> Name { get; }
}

public sealed class EventViewModel(IEvent target, IInteractableViewModel parent) : IEventViewModel
{
    public ushort ID => target.LocalID;
    public EventTypeEnum Type => target.Type;
    public bool IdRequired => target.IdRequired;
    public bool Buildin => target.Buildin;
    public IReadOnlyModelItem<string> Name => target.Name;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;
}
