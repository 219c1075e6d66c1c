using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>One step of a quest.</summary>
public interface INode
{
    ushort ID { get; }

    /// <summary>The ID of the node in the oldest saved records, or 0 if the node is newer.</summary>
    int BackCapabilityID { get; }

    int Stage { get; }

    /// <summary>Whether the node has a dialogue or a battle. Normally, only one quest at a time is in such a node.</summary>
    bool IsActive { get; }

    /// <summary>Creates a description of the node's effects. Changing it does not change the graph.</summary>
    QuestInfo GetInfo();

    bool HasNext(IEntities entities);

    /// <summary>Returns the first open transition. Returns null if there is none, or if the node ignores conditions.</summary>
    ITransition? FindReadyTransition(IEntities entities);

    /// <summary>Returns the ID of the next node.</summary>
    ushort GetNext(IEntities entities, Random random);
}

/// <summary>A node that only sets the stage of its quest. It is the base class of all other nodes.</summary>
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

    public virtual bool HasNext(IEntities entities) => FindReadyTransition(entities) is not null;

    // Returns the first open transition, or null. This method is called for each quest after every event, so it must not allocate memory.
    public virtual ITransition? FindReadyTransition(IEntities entities)
    {
        for (int index = 0; index < transitions.Count; index++)
        {
            if (transitions[index].IsReady(entities)) return transitions[index];
        }

        return null;
    }

    public virtual ushort GetNext(IEntities entities, Random random) =>
        FindReadyTransition(entities)?.Target ?? throw new InvalidOperationException("Ready transitions not found");

    protected virtual void AddContent(QuestInfo info)
    {
    }
}
