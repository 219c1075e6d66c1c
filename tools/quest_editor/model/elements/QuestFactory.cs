namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates quests, or loads them from a file.</summary>
public static class QuestFactory
{
    public static IQuest Create(IUID uid) => new Quest(ElementIds.Create(uid));

    /// <summary>
    /// Creates a quest with the ids from a file. A quest of an old project has no local id. It gets its old ID as local id if possible,
    /// because the game identifies quests by local id.
    /// </summary>
    public static IQuest Load(ushort localID, int id, IUID uid) => new Quest(ElementIds.Load(localID, id, uid, uid => uid.Get(id)));
}
