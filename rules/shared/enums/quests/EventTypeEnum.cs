namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The type of value that a quest event contains.</summary>
public enum EventTypeEnum
{
    Action = 0,
    Bool = 1,
    Int = 2,
    Float = 3,
}
