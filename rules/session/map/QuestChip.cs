namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An object that a quest has placed on the map.</summary>
public sealed class QuestChip(string key, string behaviour, bool isHidden, bool impassible, Int2 position, uint spawnerID)
    : Chip(isHidden, position, spawnerID)
{
    /// <summary>The key of the object in the quest that has placed it.</summary>
    public string Key => key;

    /// <summary>The layout with which the client shows the object. If it is empty, the client uses the default one.</summary>
    public string BehaviourKey => behaviour;

    /// <summary>Whether the car can only stop in the object's cell, but not drive across it.</summary>
    public bool Impassible => impassible;
}
