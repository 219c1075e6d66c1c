namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents a part of the project that has an id.</summary>
public interface IElement
{
    /// <summary>The id in old projects, which had no local ids. 0 for newer elements, except for events that the game knows.</summary>
    int ID { get; }

    /// <summary>The id within a scope. Events and quests are numbered per project, nodes per quest, and parts of a node per node.</summary>
    ushort LocalID { get; }
}

public abstract class Element(IdInfo ids) : IElement
{
    public int ID => ids.ID;
    public ushort LocalID => ids.LocalID;
}
