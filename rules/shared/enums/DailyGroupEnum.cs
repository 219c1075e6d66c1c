namespace Brassfold.Cinderlot.Model;

/// <summary>The interval in which a group of daily quests is replaced.</summary>
public enum DailyGroupEnum
{
    none = 0,
    daily = 1,
    weekly = 2,
}
