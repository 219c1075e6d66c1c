namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Assigns ids to new elements and reserves the ids of elements from a file.</summary>
internal static class ElementIds
{
    public static IdInfo Create(IUID uid)
    {
        ArgumentNullException.ThrowIfNull(uid);
        return new IdInfo(uid.Get(), ID: 0);
    }

    /// <summary>
    /// Reserves the local id of an element from a file. Elements of old projects have only an ID, so they get a new local id.
    /// </summary>
    public static IdInfo Load(ushort localID, int id, IUID uid) => Load(localID, id, uid, uid => uid.Get());

    public static IdInfo Load(ushort localID, int id, IUID uid, Func<IUID, ushort> draw)
    {
        ArgumentNullException.ThrowIfNull(uid);
        if (localID == 0 && id == 0) throw new ArgumentOutOfRangeException(null, "LocalID is default while ID is default");
        if (localID == 0) return new IdInfo(draw(uid), id);

        uid.Load(localID);
        return new IdInfo(localID, id);
    }

    /// <summary>
    /// Returns the local id from the file, or a new one if an element of the same list already has it. After a merge, two elements can have
    /// the same id, and the editor would then delete the wrong one.
    /// </summary>
    public static ushort MakeUnique(ushort localID, IEnumerable<IElement> others, IUID uid) =>
        localID != 0 && others.Any(other => other.LocalID == localID) ? uid.Get() : localID;
}
