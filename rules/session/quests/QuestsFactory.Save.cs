using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib;

public static partial class QuestsFactory
{
    /// <summary>Creates the quests of a new player. Each of them starts at its root node.</summary>
    public static Quests GetQuests(Graph.IQuests dataQuests, IStuff stuff, Random random) => GetQuests(dataQuests, [], stuff, random);

    /// <summary>
    /// Restores the quests of a stored player. A quest that is new or whose node no longer exists starts at its root. If it was complete,
    /// it stays complete. Quests that no longer exist are removed.
    /// </summary>
    public static Quests GetQuests(Graph.IQuests dataQuests, IEnumerable<Save.V16.Quest>? saveQuests, IStuff stuff, Random random)
    {
        Entities entities = new();
        HashSet<uint> known = [.. dataQuests.Select(quest => (uint)quest.ID)];
        ILookup<uint, Save.V16.Quest> records =
            (saveQuests ?? []).WhereKnown("quest", saved => saved.ID, saved => known.Contains(saved.ID)).ToLookup(saved => saved.ID);

        return new Quests(entities, dataQuests.Select(Restore));

        Quest Restore(Graph.IQuest quest) => records[quest.ID].FirstOrDefault() is { } saved && FindNode(quest, saved) is { } node
            ? new Quest(entities, quest, node.ID, random, GetQuestInfo(quest, node, saved, stuff))
            : new Quest(entities, quest, GetRoot(quest).ID, random, GetQuestInfo(quest));
    }

    /// <summary>Converts the quests to their saved form.</summary>
    public static List<Save.V16.Quest> GetQuests(Quests quests) => [.. quests.Select(GetQuest)];

    // Finds the node with the saved ID. An update may have replaced an exit node by another kind of node, or the other way round. The node
    // then no longer matches the saved state of the quest. In this case, a complete quest continues at another exit node. For any other
    // quest, the result is null.
    private static Graph.INode? FindNode(Graph.IQuest quest, Save.V16.Quest saved)
    {
        quest.TryGetValue((ushort)saved.Current, out Graph.INode? node);
        bool isComplete = (QuestStateEnum)saved.State == QuestStateEnum.Complete;
        if (node is not null && node is Graph.ExitNode == isComplete) return node;

        if (isComplete) return quest.Values.First(other => other is Graph.ExitNode);
        UnknownKeys.Add("quest stage", $"{quest.ID}:{saved.Current}");
        return null;
    }

    private static Graph.INode GetRoot(Graph.IQuest quest) => quest.Values.Single(node => node is Graph.RootNode);

    private static QuestInfo GetQuestInfo(Graph.IQuest quest) => new()
    {
        ID = quest.ID,
        State = QuestStateEnum.Unavailable,
        Stage = GetRoot(quest).Stage,
        Log = LogInfo.GetInitial(quest),
    };

    private static QuestInfo GetQuestInfo(Graph.IQuest quest, Graph.INode node, Save.V16.Quest saved, IStuff stuff)
    {
        AddMissedMarkers(quest, node, saved);
        QuestInfo entered = node.GetInfo();
        var info = new QuestInfo
        {
            ID = (ushort)saved.ID,
            State = (QuestStateEnum)saved.State,
            Stage = node.Stage,
            IsActive = saved.IsActive,
            Log = (QuestStateEnum)saved.State == QuestStateEnum.Unavailable
                ? LogInfo.GetInitial(quest) // the quest has not started yet, and an update may have changed its first log entry
                : saved.Log is { } log ? new LogInfo(log.Title, log.Description, log.Location) : null,
            Dialogue = entered.Dialogue, // not the saved one, because the quest may have changed since then
            Spawn = saved.Spawns.Count > 0 ? new SpawnInfo(GetSpawns(quest, node, saved.Spawns, stuff)) : null,
            Battle = GetBattle(node, saved.Battle, stuff),
            Notification = saved.Notification,
            IgnoreAnalytic = true,
        };

        // The quest editor reuses the IDs of deleted nodes, so the node may now wait for a different event than the saved one.
        if (entered.Dialogue is null != saved.Dialogue is null || entered.Battle is null != saved.Battle is null)
            info.IsActive = entered.IsActive;

        info.SetAddedRewardItems(saved.RewardItems.Select(item => ItemFactory.Create(item, stuff)));
        info.SetAddedRewardCurrencies(saved.RewardCurrencies.ToDictionary(pair => (CurrencyEnum)pair.Key, pair => pair.Value));
        info.SetAddedRewardResources(saved.RewardResources.ToDictionary(pair => (ResourceEnum)pair.Key, pair => pair.Value));
        return info;
    }

    // Restores the battle that a saved quest requires. If the saved squad no longer exists, or if only a threat level was saved, the battle
    // comes from the quest graph, which may have been corrected.
    private static BattleInfo? GetBattle(Graph.INode node, Save.Battle? saved, IStuff stuff) =>
        node is Graph.BattleNode fight && saved is { EnemyID: not "" } && SavedSquads.IsKnown(saved.EnemyID, stuff)
            ? new BattleInfo(saved.EnemyID, fight.BackgroundKey, fight.EnrageKey)
            : node.GetInfo().Battle;

    // Restores the objects that a saved quest has placed in locations. An update may have renamed a marker or moved it within its location.
    // The quest then waits for the new marker, so the player must find this one and not the saved one. If the update has moved the marker
    // to another location, it stays in the saved one, because the player's quest log names this one and the other may be locked.
    private static IEnumerable<Spawn> GetSpawns(
        Graph.IQuest quest, Graph.INode node, IEnumerable<Save.V5.Spawn> saved, IStuff stuff) =>
        from spawn in saved
        let sender = quest.GetValueOrDefault((ushort)spawn.ID)
        let current = FindCurrentSpawn(quest, node, sender, spawn)
        let place = current?.LocationID == spawn.LocationID || !stuff.Get<DungeonsTable>().Has(spawn.LocationID) ? current : null
        let entity = (SpawnTypeEnum)spawn.SpawnType == SpawnTypeEnum.Enemy
            ? SavedSquads.Find(spawn.EntityID, sender, stuff)
            : current?.EntityID ?? spawn.EntityID
        where entity is not null
        select new Spawn(
            nodeID: current?.NodeID ?? (ushort)spawn.ID, entity, place?.LocationID ?? spawn.LocationID, spawn.BehaviourKey,
            (SpawnTypeEnum)spawn.SpawnType, spawn.SpawnCount, place?.SpawnPositions ?? spawn.SpawnPositions.Select(GetPosition),
            spawn.Impassible, dirty: false);

    // Returns what the sender of a saved object now places. The quest editor reuses the IDs of deleted nodes, so this can be a different
    // marker. If the quest still has the saved one and does not wait for the other, returns the saved one instead.
    private static Spawn? FindCurrentSpawn(Graph.IQuest quest, Graph.INode node, Graph.INode? sender, Save.V5.Spawn saved)
    {
        Spawn? current = sender?.GetInfo().Spawn?.FirstOrDefault(spawn => (int)spawn.SpawnType == saved.SpawnType);
        bool isCurrent = current is { EntityID: var marker }
            && (marker == saved.EntityID || IsAwaited(node, marker) || IsRenamed(node, current, saved));
        if (isCurrent) return current;

        // The stage of a quest never decreases, so a node with a higher stage cannot have placed the saved marker.
        return GetMarkers(quest).FirstOrDefault(other => other.EntityID == saved.EntityID && quest[other.NodeID].Stage <= node.Stage)
            ?? current;
    }

    // A marker that has kept its cell was only renamed, even if another node of the quest still places a marker with the old name.
    private static bool IsRenamed(Graph.INode node, Spawn current, Save.V5.Spawn saved) =>
        current.SpawnPositions.Select(cell => (cell.X, cell.Y)).SequenceEqual(saved.SpawnPositions.Select(cell => (cell.X, cell.Y)))
        && !IsAwaited(node, saved.EntityID);

    // An update may have added a marker before the player's current node. If the quest now waits for this marker and for no other that it
    // has placed, adds it to the record, because the quest could otherwise never continue.
    private static void AddMissedMarkers(Graph.IQuest quest, Graph.INode node, Save.V16.Quest saved)
    {
        if (saved.Spawns.Any(spawn => IsAwaited(node, spawn.EntityID))) return;

        foreach (Spawn marker in GetMarkers(quest).Where(marker => IsAwaited(node, marker.EntityID)))
        {
            bool isPlaced = saved.Spawns.Any(spawn => spawn.ID == marker.NodeID || spawn.EntityID == marker.EntityID);
            if (!isPlaced) saved.Spawns.Add(GetSpawn(marker));
        }
    }

    private static IEnumerable<Spawn> GetMarkers(Graph.IQuest quest) =>
        from sender in quest.Values.OfType<Graph.AddSpawnNode>()
        from spawn in sender.GetInfo().Spawn!
        where spawn.SpawnType == SpawnTypeEnum.Interactive
        select spawn;

    private static bool IsAwaited(Graph.INode node, string marker)
    {
        var visit = new Entities();
        visit.SetAction(EventID.InteractiveReached.LocalID, marker);
        return node.HasNext(visit) && !node.HasNext(new Entities());
    }

    private static Graph.IPosition GetPosition(Save.Position cell) => new Graph.Position(cell.X, cell.Y);

    private static Save.V16.Quest GetQuest(IQuest quest)
    {
        QuestInfo info = quest.Info;
        var saved = new Save.V16.Quest { ID = quest.ID, State = (int)info.State, Current = quest.Current };
        if (info.State == QuestStateEnum.Complete) return saved;

        saved.IsActive = info.IsActive;
        saved.Notification = info.Notification;
        if (info.Log is { } log) saved.Log = new() { Title = log.Title, Description = log.Description, Location = log.Location };
        if (info.Dialogue is { } dialogue) saved.Dialogue = new() { ID = dialogue.ID, Key = dialogue.Key, HasIcon = dialogue.HasIcon };
        if (info.Battle is { } battle) saved.Battle = new() { EnemyID = battle.Key, ThreatLevel = battle.ThreatLevel };
        if (info.Spawn is { } spawns) saved.Spawns.Add(spawns.Select(GetSpawn));
        if (info.AddedRewardItems is { } reward) saved.RewardItems.Add(ItemsFactory.GetItems(reward.Items));
        if (info.AddedRewardCurrencies is { } currencies)
            saved.RewardCurrencies.Add(currencies.ToDictionary(pair => (int)pair.Key, pair => pair.Value));
        if (info.AddedRewardResources is { } resources)
            saved.RewardResources.Add(resources.ToDictionary(pair => (int)pair.Key, pair => pair.Value));
        return saved;
    }

    private static Save.V5.Spawn GetSpawn(Spawn spawn) => new()
    {
        ID = spawn.NodeID,
        EntityID = spawn.EntityID,
        LocationID = spawn.LocationID,
        BehaviourKey = spawn.BehaviourKey,
        SpawnType = (int)spawn.SpawnType,
        SpawnCount = spawn.SpawnCount,
        SpawnPositions = { spawn.SpawnPositions.Select(cell => new Save.Position { X = cell.X, Y = cell.Y }) },
        Impassible = spawn.Impassible,
    };
}
