namespace Zelkor.ZelkorLib.Realtime.Kv;

/// <summary>The properties of a room or player, to be read only.</summary>
public interface IReadonlyKvCollection
{
    object this[byte key] { get; }

    T Get<T>(byte key);

    /// <summary>An absent key gives the default.</summary>
    T Get<T>(byte key, T defaultValue);

    bool ContainsKey(byte key);
}

/// <summary>The properties of a room or player, each of which all players of the room see change.</summary>
public interface IKvCollection : IReadonlyKvCollection
{
    new object this[byte key] { get; set; }

    void Add(byte key, object value);

    void Remove(byte key);
}
