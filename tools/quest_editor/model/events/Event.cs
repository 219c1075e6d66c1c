namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Something that happens in the game and that conditions can wait for.</summary>
public interface IEvent
{
    int ID { get; }
    ushort LocalID { get; }
    EventTypeEnum Type { get; }

    /// <summary>Conditions say whom or what it must happen to.</summary>
    bool IdRequired { get; }

    ModelItem<string> Name { get; }

    /// <summary>Every project has it, so no file lists it.</summary>
    bool Buildin { get; }
}

public sealed class Event(IdInfo ids, string name, EventTypeEnum type, bool idRequired, bool buildin) : IEvent
{
    public int ID => ids.ID;
    public ushort LocalID => ids.LocalID;
    public EventTypeEnum Type => type;
    public bool IdRequired => idRequired;
    public ModelItem<string> Name { get; } = new(name);
    public bool Buildin => buildin;
}
