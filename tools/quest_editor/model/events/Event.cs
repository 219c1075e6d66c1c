namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Something that happens in the game and that conditions can wait for.</summary>
public interface IEvent : IElement
{
    EventTypeEnum Type { get; }

    /// <summary>Conditions say whom or what it must happen to.</summary>
    bool IdRequired { get; }

    ModelItem<string> Name { get; }

    /// <summary>Every project has it, so no file lists it.</summary>
    bool Buildin { get; }
}

public sealed class Event(IdInfo ids, string name, EventTypeEnum type, bool idRequired, bool buildin) : Element(ids), IEvent
{
    public EventTypeEnum Type => type;
    public bool IdRequired => idRequired;
    public ModelItem<string> Name { get; } = new(name);
    public bool Buildin => buildin;
}
