namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The type of value that a quest event contains. An event of the type Action has no value.</summary>
public enum EventTypeEnum
{
    Action = 0,
    Bool = 1,
    Int = 2,
    Float = 3,
}
