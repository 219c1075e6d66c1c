namespace Brassfold.Cinderlot.Model;

/// <summary>How often a group of daily quests is renewed.</summary>
public enum DailyGroupEnum
{
    none = 0,
    daily = 1,
    weekly = 2,
}
