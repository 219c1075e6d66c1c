namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Contains a quest project in memory.</summary>
public interface IHolder : IEventsProvider
{
    IReadOnlyModelItemList<IQuest> Quests { get; }

    void LoadEvent(ushort localID, int id, string name, EventTypeEnum eventType, bool idRequired);
    void LoadQuest(ushort localID, int id);

    /// <summary>Removes all quests and events except the built-in events.</summary>
    void Clear();
}

public class Holder : IHolder
{
    public Holder() => Clear();

    public IReadOnlyModelItemList<IQuest> Quests => QuestList;

    public IReadOnlyModelItemList<IEvent> Events => EventList;

    protected ModelItemList<IQuest> QuestList { get; } = [];

    protected ModelItemList<IEvent> EventList { get; } = [];

    /// <summary>
    /// Assigns the local ids of new quests. They are random, so that two designers who work at the same time rarely get the same one.
    /// </summary>
    protected UID QuestUID { get; private set; } = null!; // set by Clear

    protected UID EventUID { get; private set; } = null!;

    public void LoadEvent(ushort localID, int id, string name, EventTypeEnum eventType, bool idRequired) =>
        EventList.Add(EventFactory.Load(new IdInfo(localID, id), EventUID, name, eventType, idRequired));

    public void LoadQuest(ushort localID, int id) => QuestList.Add(QuestFactory.Load(localID, id, QuestUID));

    public void Clear()
    {
        QuestList.ClearCollection();
        EventList.ClearCollection();

        QuestUID = new UID(useRandom: true);
        EventUID = new UID(useRandom: false);

        EventList.AddRange(EventFactory.BuildinEvents);

        // The game has more events than the built-in ones of the editor. Reserve their ids, so that new events get different ones.
        foreach (IdInfo known in EventID.GetInfos()) EventUID.Load(known.LocalID);
    }
}
