using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Finds the current quests and nodes for the IDs that the first three versions of the record contain.</summary>
/// <remarks>Skips quests that no longer exist, so that players can still log in after the story has changed.</remarks>
internal sealed class OldQuestIds(IReadOnlyList<Save.Quest> savedQuests, IStuff stuff)
{
    public IEnumerable<Save.V3.Quest> Upgrade() => savedQuests
        .Select(old => (Old: old, Upgraded: Upgrade(old)))
        .WhereKnown("quest", quest => quest.Old.ID, quest => quest.Upgraded is not null).Select(quest => quest.Upgraded!);

    /// <summary>
    /// Returns the combined ID of the quest and the node that placed an object on the map, or 0 if no quest has a node with this number.
    /// </summary>
    public uint Spawner(int nodeId)
    {
        IQuest[] candidates = [.. stuff.Quests.Where(quest => quest.Keys.Any(id => id == nodeId))];

        // If several quests have a node with this ID, chooses the quest whose record contains an object that this node has placed on the
        // map.
        IQuest? owner = candidates.LastOrDefault(HasSpawnedFromNode) ?? candidates.LastOrDefault();
        return owner is null ? 0 : IDResolver.GetUID(owner.ID, (ushort)nodeId);

        bool HasSpawnedFromNode(IQuest quest) => savedQuests
            .Where(saved => saved.ID == quest.BackCapabilityID)
            .SelectMany(saved => saved.Spawns)
            .Any(spawn => spawn.ID == quest[(ushort)nodeId].BackCapabilityID);
    }

    private static T? Only<T>(IEnumerable<T> matches) where T : class => matches.Take(2).ToArray() is [T only] ? only : null;

    private static INode? FindNode(IQuest quest, int projectId) => Only(quest.Values.Where(node => node.BackCapabilityID == projectId));

    private static Save.V3.Spawn Upgrade(Save.Spawn old, INode node) =>
        new(node.ID, old.EntityID, old.LocationID, old.SpawnType, old.SpawnCount, old.SpawnPositions, old.Keep, old.BehaviourKey);

    private IQuest? FindQuest(Save.Quest old) => Only(stuff.Quests.Where(quest => quest.BackCapabilityID == old.ID));

    // Converts a quest of an old record. Returns null if the quest, its current node or a node that has placed one of its objects no longer
    // exists.
    private Save.V3.Quest? Upgrade(Save.Quest old)
    {
        if (FindQuest(old) is not { } quest || FindNode(quest, old.Current) is not { } current) return null;
        if (old.Spawns.Any(spawn => FindNode(quest, spawn.ID) is null)) return null;

        return new Save.V3.Quest
        {
            ID = quest.ID,
            Current = current.ID,
            State = old.State,
            IsActive = old.IsActive,
            Log = old.Log,
            Battle = old.Battle,
            Dialogue = old.Dialogue is null ? null : Upgrade(old.Dialogue, current as DialogueNode),
            Spawns = { old.Spawns.Select(spawn => Upgrade(spawn, FindNode(quest, spawn.ID)!)) },
            RewardItems = { old.RewardItems },
            RewardCurrencies = { old.RewardCurrencies },
        };
    }

    private Save.V3.Dialogue Upgrade(Save.Dialogue old, DialogueNode? node) =>
        new(old.ID, old.Key, old.HasIcon, old.Options.Select(option => Upgrade(option, node)).OfType<Save.V3.DialogueOption>());

    private Save.V3.DialogueOption? Upgrade(Save.DialogueOption old, DialogueNode? node)
    {
        if (node is null || Only(node.Options.Where(option => option.ID == old.ID)) is not { } found) return null;

        ICondition?[] conditions = [.. old.Conditions.Select(condition => FindCondition(found, condition.ID))];
        if (conditions.Contains(null)) return null;
        return new Save.V3.DialogueOption(found.ID, old.Key, conditions.Select(match => (uint)match!.ID));
    }

    // Returns the condition with the given event, or null if several conditions have this event. Old records contain no other ID that could
    // distinguish them.
    private ICondition? FindCondition(IOption option, int eventId) =>
        Only(stuff.QuestEvents.Where(known => known.ID == eventId)) is { } found
            ? Only(option.AvailabilityConditions.Where(condition => condition.EventID == found.LocalID))
            : null;
}
