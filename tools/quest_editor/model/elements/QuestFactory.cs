namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Makes quests, new ones and those of a file.</summary>
public static class QuestFactory
{
    public static IQuest Create(IUID uid) => new Quest(ElementIds.Create(uid));

    /// <summary>A quest's number is also the game's, so an older quest keeps it where it can.</summary>
    public static IQuest Load(ushort localID, int id, IUID uid) => new Quest(ElementIds.Load(localID, id, uid, uid => uid.Get(id)));
}
