using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>One step of a quest.</summary>
public interface INode
{
    ushort ID { get; }

    /// <summary>The id by which the oldest saves know the node.</summary>
    int BackCapabilityID { get; }

    int Stage { get; }

    /// <summary>The node waits for the player, which only one quest at a time may do.</summary>
    bool IsActive { get; }

    /// <summary>The effects of entering the node, in a new record that shares no mutable state with the graph.</summary>
    QuestInfo GetInfo();

    bool HasNext(IEntities entities);

    /// <summary>The first transition that is open. Null when there is none, or when conditions do not decide here.</summary>
    ITransition? FindWay(IEntities entities);

    /// <summary>The id of the node to which the quest goes on.</summary>
    ushort GetNext(IEntities entities, Random random);
}

/// <summary>A step that does nothing but set the stage, and the base of all that do more.</summary>
public class Node(ushort id, int stage, IReadOnlyList<ITransition> transitions) : INode
{
    public ushort ID => id;

    public int BackCapabilityID { get; internal set; }

    public int Stage => stage;

    public virtual bool IsActive => false;

    public QuestInfo GetInfo()
    {
        var info = new QuestInfo { State = QuestStateEnum.Active, Stage = Stage, IsActive = IsActive };
        AddContent(info);
        return info;
    }

    public virtual bool HasNext(IEntities entities) => FindWay(entities) is not null;

    // Called for every quest on every event, so it must not allocate.
    public virtual ITransition? FindWay(IEntities entities)
    {
        for (int index = 0; index < transitions.Count; index++)
        {
            if (transitions[index].IsReady(entities)) return transitions[index];
        }

        return null;
    }

    public virtual ushort GetNext(IEntities entities, Random random) =>
        FindWay(entities)?.Target ?? throw new InvalidOperationException("Ready transitions not found");

    protected virtual void AddContent(QuestInfo info)
    {
    }
}
