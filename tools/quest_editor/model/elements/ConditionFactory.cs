namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Makes conditions, new ones and those of a file. Their event is chosen afterwards.</summary>
public static class ConditionFactory
{
    public static ICondition Create(IUID uid) => new Condition(ElementIds.Create(uid));

    public static ICondition Load(ushort localID, int id, IUID uid) => new Condition(ElementIds.Load(localID, id, uid));
}
