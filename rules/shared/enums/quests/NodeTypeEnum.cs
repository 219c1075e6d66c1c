namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The type of a node in a quest graph, such as a dialogue menu, a battle or a reward.</summary>
public enum NodeTypeEnum
{
    Root = 0,
    Exit = 1,
    Elementary = 2,
    Menu = 3,
    Random = 4,
    AddItems = 5,
    ConsumeItems = 6,
    GiveItems = 7,
    GiveBlueprint = 8,
    GiveOffer = 9,
    Battle = 10,
    BattleGen = 11,
    GotoLocation = 12,
    EnemyStats = 13,
    ChangeHp = 14,
    AddSpawn = 15,
    RemoveSpawn = 16,
    ChangeQuestlog = 17,
    AddWorkers = 18,
    UnlockMissions = 19,
    UnlockBuilding = 20,
    UnlockLocation = 21,
    Notification = 22,
}
