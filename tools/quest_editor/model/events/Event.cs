namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents an event or a value of the game to which conditions can refer.</summary>
public interface IEvent : IElement
{
    EventTypeEnum Type { get; }

    /// <summary>Whether conditions must specify the target of the event, such as the id of a location.</summary>
    bool IdRequired { get; }

    ModelItem<string> Name { get; }

    /// <summary>Whether the event exists in every project. Such events are not saved.</summary>
    bool Buildin { get; }
}

public sealed class Event(IdInfo ids, string name, EventTypeEnum type, bool idRequired, bool buildin) : Element(ids), IEvent
{
    public EventTypeEnum Type => type;
    public bool IdRequired => idRequired;
    public ModelItem<string> Name { get; } = new(name);
    public bool Buildin => buildin;
}
