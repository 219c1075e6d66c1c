namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Something that a quest has put on the map for the player to drive to.</summary>
public sealed class QuestChip(string key, string behaviour, bool isHidden, bool impassible, Int2 position, uint spawnerID)
    : Chip(isHidden, position, spawnerID)
{
    /// <summary>The key of the quest's entity.</summary>
    public string Key => key;

    /// <summary>How the client shows it.</summary>
    public string BehaviourKey => behaviour;

    /// <summary>A drive may end on it, but not run through it.</summary>
    public bool Impassible => impassible;
}
