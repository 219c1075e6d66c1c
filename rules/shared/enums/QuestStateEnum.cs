namespace Brassfold.Cinderlot.Model;

/// <summary>The progress of a quest for a player, from Unavailable to Complete.</summary>
public enum QuestStateEnum
{
    Untrackable = 0,
    Unavailable = 1,
    Available = 2,
    Active = 3,
    Complete = 4,
}
