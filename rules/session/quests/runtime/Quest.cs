using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <inheritdoc cref="Quest"/>
public interface IQuest
{
    /// <summary>
    /// Raised for each node that the quest enters through a transition. At this time, handlers can still check the conditions that have
    /// opened the transition.
    /// </summary>
    event Action<QuestMove>? Moved;

    ushort ID { get; }

    /// <summary>The ID of the current node.</summary>
    ushort Current { get; }

    /// <summary>The saved state of the quest.</summary>
    QuestInfo Info { get; }

    /// <summary>
    /// Advances the quest as far as its conditions allow. Returns the effects of the nodes entered, or null if the quest has not moved.
    /// </summary>
    /// <param name="isActive">Whether the quest may enter a dialogue or a battle now.</param>
    /// <exception cref="EndlessQuestException">
    /// The quest is in an endless loop. It stays at the node where it was before the call.
    /// </exception>
    QuestInfo? Get(bool isActive);

    /// <summary>
    /// Advances the quest as far as its conditions allow. The quest can be allowed to enter a dialogue but not a battle, or the other way
    /// round.
    /// </summary>
    QuestInfo? Get(bool canEnterDialogue, bool canStartBattle);

    /// <summary>Moves the quest to a node and advances it from there.</summary>
    QuestInfo? Force(ushort current, bool isActive);

    void Set(QuestInfo info);
}

/// <summary>The position of one player in the graph of a quest.</summary>
public sealed class Quest(IEntities entities, Storage.Quests.IQuest dataQuest, ushort current, Random random, QuestInfo info) : IQuest
{
    private const int MaxMoves = 1000;

    public event Action<QuestMove>? Moved;

    public ushort ID => dataQuest.ID;

    public ushort Current { get; private set; } = current;

    public QuestInfo Info => info;

    public QuestInfo? Get(bool isActive) => Get(canEnterDialogue: isActive, canStartBattle: isActive);

    public QuestInfo? Get(bool canEnterDialogue, bool canStartBattle)
    {
        INode node = dataQuest[Current];
        QuestInfo? record = null;
        for (int walked = 0; node.HasNext(entities); walked++)
        {
            if (walked == MaxMoves) throw new EndlessQuestException(ID);

            INode next = dataQuest[node.GetNext(entities, random)];
            if (next.IsActive && !(next is BattleNode ? canStartBattle : canEnterDialogue)) break;

            Moved?.Invoke(new QuestMove(ID, node, next, node.FindReadyTransition(entities)));
            node = next;
            record = QuestInfo.Fill(record, node.GetInfo());
            if (node.IsActive) break;
        }

        Current = node.ID;
        record?.ID = ID;
        return record;
    }

    public QuestInfo? Force(ushort current, bool isActive)
    {
        if (!dataQuest.TryGetValue(current, out INode? node)) throw new ArgumentException($"Node with id {current} not found");

        Current = current;
        if (node.IsActive && !isActive) return null;

        QuestInfo record = node.GetInfo().Fill(Get(isActive));
        record.ID = ID;
        Set(record);
        return record;
    }

    public void Set(QuestInfo info) => Info.Push(info);
}

/// <summary>Thrown if the open transitions of a quest form an endless loop.</summary>
public sealed class EndlessQuestException(ushort questID) : Exception($"Quest {questID} is in an endless loop");
