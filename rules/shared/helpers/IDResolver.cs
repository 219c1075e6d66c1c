namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Combines the IDs of a quest and of its node into one ID, which identifies the spawner of an object on the map.</summary>
public static class IDResolver
{
    // This is not a power of two, so the ID cannot be split with bit operations. Do not change it, because records contain these IDs.
    private const uint NodesPerQuest = ushort.MaxValue;

    public static uint GetUID(ushort questID, ushort nodeID) => questID * NodesPerQuest + nodeID;

    public static ushort GetQuestID(uint uid) => unchecked((ushort)(uid / NodesPerQuest));

    public static ushort GetNodeID(uint uid) => (ushort)(uid % NodesPerQuest);
}
