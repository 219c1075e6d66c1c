namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The operator with which a quest condition compares a value, such as Equal or More.</summary>
public enum ConditionTypeEnum
{
    True = 0,
    False = 1,
    Equal = 2,
    NonEqual = 3,
    More = 4,
    MoreOrEqual = 5,
    Less = 6,
    LessOrEqual = 7,
}
