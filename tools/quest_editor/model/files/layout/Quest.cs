namespace Data.Quests.Builder;

public sealed class Quest
{
    /// <summary>Only old files have this id instead of the local id.</summary>
    public int ID { get; set; }

    public ushort LocalID { get; set; }
    public List<Node> Nodes { get; set; } = [];
    public float PositionX { get; set; }
    public float PositionY { get; set; }
}
