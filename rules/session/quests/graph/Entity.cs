namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Entity"/>
public interface IEntity
{
    /// <summary>The id of the event that writes the fact.</summary>
    ushort Group { get; }

    /// <summary>What the fact is about: an item, a location, an answer.</summary>
    string ID { get; }

    /// <summary>The fact is something that happens, not a value.</summary>
    bool Action { get; }
}

/// <summary>The address of one fact about a player.</summary>
public sealed record Entity(ushort Group, string ID, bool Action) : IEntity;
