namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Entity"/>
public interface IEntity
{
    /// <summary>The ID of the event that sets the fact.</summary>
    ushort Group { get; }

    /// <summary>The subject of the fact, such as an item, a location or a dialogue option.</summary>
    string ID { get; }

    /// <summary>Whether the fact is an action, which is only valid for a moment, and not a value.</summary>
    bool Action { get; }
}

/// <summary>Identifies a fact about the player.</summary>
public sealed record Entity(ushort Group, string ID, bool Action) : IEntity;
