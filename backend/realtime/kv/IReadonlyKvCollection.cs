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
