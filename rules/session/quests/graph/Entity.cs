namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Entity"/>
public interface IEntity
{
    /// <summary>The ID of the event that reports the value or the action.</summary>
    ushort Group { get; }

    /// <summary>The item, location, dialogue option or other object to which the value or the action belongs.</summary>
    string ID { get; }

    /// <summary>
    /// True for an action of the player, which conditions can only check while it happens. False for a value, which is stored.
    /// </summary>
    bool Action { get; }
}

/// <summary>Identifies a value or an action of the player that a condition can check.</summary>
public sealed record Entity(ushort Group, string ID, bool Action) : IEntity;
