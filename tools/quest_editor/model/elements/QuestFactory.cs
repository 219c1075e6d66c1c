namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates quests, or loads them from a file.</summary>
public static class QuestFactory
{
    public static IQuest Create(IUID uid) => new Quest(ElementIds.Create(uid));

    /// <summary>The game uses the local id as the id of the quest, so a quest of an old project keeps its ID if possible.</summary>
    public static IQuest Load(ushort localID, int id, IUID uid) => new Quest(ElementIds.Load(localID, id, uid, uid => uid.Get(id)));
}
