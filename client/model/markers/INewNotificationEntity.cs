namespace Brassfold.Cinderlot.Model;

/// <summary>The kinds of things that can carry a "new" marker. The numbers are stored.</summary>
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

/// <summary>Something that can carry a "new" marker.</summary>
public interface INewNotificationEntity
{
    NewNotificationEntityEnum EntityType { get; }
    string EntityKey { get; }
}
