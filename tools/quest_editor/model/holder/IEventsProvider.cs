namespace Brassfold.Cinderlot.Model.Quests;

public interface IEventsProvider
{
    /// <summary>The built-in events first, then those of the project.</summary>
    IReadOnlyModelItemList<IEvent> Events { get; }
}
