namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A part of the project that other parts refer to.</summary>
public interface IElement
{
    /// <summary>By what projects from before the local ids know it. 0 for all that is newer.</summary>
    int ID { get; }

    /// <summary>
    /// Events and quests have their own in the project, nodes in their quest, and all that is inside a node in that node.
    /// </summary>
    ushort LocalID { get; }
}

public abstract class Element(IdInfo ids) : IElement
{
    public int ID => ids.ID;
    public ushort LocalID => ids.LocalID;
}
