using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The facts about a player that the conditions of quests ask for.</summary>
public interface IReadonlyEntities
{
    /// <summary>Whether an action is happening now or, for a value, whether the predicate holds. Ids are case-insensitive.</summary>
    bool Match(ushort group, string? id, bool action, Predicate predicate, float value);
}

/// <summary>The facts about a player, as the events of the game write them.</summary>
public interface IEntities : IReadonlyEntities
{
    void Set(ushort group, string? id, float value);

    /// <summary>Drops all values of a group, which then count as 0.</summary>
    void Forget(ushort group);

    /// <summary>Records something that is true only while the current event is handled.</summary>
    void SetAction(ushort group, string? id);

    void CloseActions();

    void CloseActions(ushort group);
}
