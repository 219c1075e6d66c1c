namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Packs a quest and one of its nodes into the one number by which a chip names its spawner.</summary>
public static class IDResolver
{
    // One short of a power of two, so this is no bit field. Stored ids depend on it.
    private const uint NodesPerQuest = ushort.MaxValue;

    public static uint GetUID(ushort questID, ushort nodeID) => questID * NodesPerQuest + nodeID;

    public static ushort GetQuestID(uint uid) => unchecked((ushort)(uid / NodesPerQuest));

    public static ushort GetNodeID(uint uid) => (ushort)(uid % NodesPerQuest);
}
