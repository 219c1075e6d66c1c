namespace Brassfold.Cinderlot.Model;

/// <summary>Where a quest stands for the player.</summary>
public enum QuestStateEnum
{
    Untrackable = 0,
    Unavailable = 1,
    Available = 2,
    Active = 3,
    Complete = 4,
}
