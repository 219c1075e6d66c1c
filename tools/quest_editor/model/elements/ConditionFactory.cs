namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates conditions, or loads them from a file. They have no event yet.</summary>
public static class ConditionFactory
{
    public static ICondition Create(IUID uid) => new Condition(ElementIds.Create(uid));

    public static ICondition Load(ushort localID, int id, IUID uid) => new Condition(ElementIds.Load(localID, id, uid));
}
