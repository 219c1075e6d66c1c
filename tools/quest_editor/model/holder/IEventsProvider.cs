namespace Brassfold.Cinderlot.Model.Quests;

public interface IEventsProvider
{
    /// <summary>The built-in events, followed by the events of the project.</summary>
    IReadOnlyModelItemList<IEvent> Events { get; }
}
