using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Finds in today's quest graph what the first three save versions name by the ids of the quest project.</summary>
/// <remarks>What the graph no longer has is left out: a story that was rewritten must not lock the player out.</remarks>
internal sealed class OldQuestIds(IReadOnlyList<Save.Quest> savedQuests, IStuff stuff)
{
    public IEnumerable<Save.V3.Quest> Upgrade() => savedQuests
        .Select(old => (Old: old, Upgraded: Upgrade(old)))
        .Known("quest", quest => quest.Old.ID, quest => quest.Upgraded is not null).Select(quest => quest.Upgraded!);

    /// <summary>The packed id of the node that has placed a chip, or 0 when no quest has a node of that number.</summary>
    public uint Spawner(int nodeId)
    {
        IQuest[] candidates = [.. stuff.Quests.Where(quest => quest.Keys.Any(id => id == nodeId))];

        // The old id does not say which quest it means, but the quest that has placed the chip remembers the spawn.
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

    // Null when the quest, the node where it stands or a node that has placed one of its spawns is gone.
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

    // An old condition is named by its event, so one of two on the same event cannot be told from the other.
    private ICondition? FindCondition(IOption option, int eventId) =>
        Only(stuff.QuestEvents.Where(known => known.ID == eventId)) is { } found
            ? Only(option.AvailabilityConditions.Where(condition => condition.EventID == found.LocalID))
            : null;
}
