namespace Brassfold.Cinderlot.Model;

/// <summary>The interval after which players get new tasks: every day or every week.</summary>
public enum DailyGroupEnum
{
    none = 0,
    daily = 1,
    weekly = 2,
}
