using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Provides a player's values and actions to the conditions of his quests.</summary>
public interface IReadonlyEntities
{
    /// <summary>Whether an action is happening now, or whether a value meets the predicate. IDs are case-insensitive.</summary>
    bool Match(ushort group, string? id, bool action, Predicate predicate, float value);
}

/// <summary>
/// Stores a player's values, such as the number of medkits that he has, and his current actions. The conditions of his quests check them.
/// </summary>
public interface IEntities : IReadonlyEntities
{
    void Set(ushort group, string? id, float value);

    /// <summary>Removes all values of a group. A missing value counts as 0.</summary>
    void Forget(ushort group);

    /// <summary>Records an action. It is only valid while the current event is handled.</summary>
    void SetAction(ushort group, string? id);

    void CloseActions();

    void CloseActions(ushort group);
}
