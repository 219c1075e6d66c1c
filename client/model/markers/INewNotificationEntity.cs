namespace Brassfold.Cinderlot.Model;

/// <summary>The types of game objects that can be marked as new. The preferences contain the numbers of these members.</summary>
public enum NewNotificationEntityEnum
{
    Drawing = 0,
    Building = 1,
    Recruit = 2,
    QuestLog = 3,
    RarityCraft = 4,
    HospitalHero = 5,
    Mission = 6,
    Item = 7,
    Location = 8,
    Manor = 9,
    Npc = 10,
    DailyQuests = 11,
}

/// <summary>An entity that can be marked as new, such as an item or a building.</summary>
public interface INewNotificationEntity
{
    NewNotificationEntityEnum EntityType { get; }
    string EntityKey { get; }
}
