namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The kind of value that a quest event carries.</summary>
public enum EventTypeEnum
{
    Action = 0,
    Bool = 1,
    Int = 2,
    Float = 3,
}
