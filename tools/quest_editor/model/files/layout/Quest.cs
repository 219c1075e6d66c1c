namespace Data.Quests.Builder;

public sealed class Quest
{
    /// <summary>The id of the quest in old files, which contain no local ids.</summary>
    public int ID { get; set; }

    public ushort LocalID { get; set; }
    public List<Node> Nodes { get; set; } = [];
    public float PositionX { get; set; }
    public float PositionY { get; set; }
}
