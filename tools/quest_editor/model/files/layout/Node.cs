namespace Data.Quests.Builder;

public sealed record Node
{
    /// <summary>The id of the node in old files, which contain no local ids.</summary>
    public int ID { get; set; }

    public ushort LocalID { get; set; }
    public float PositionX { get; set; }
    public float PositionY { get; set; }
}
