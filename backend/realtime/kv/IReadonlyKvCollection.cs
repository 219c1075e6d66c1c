namespace Zelkor.ZelkorLib.Realtime.Kv;

/// <summary>The properties of a room or player, read-only.</summary>
public interface IReadonlyKvCollection
{
    object this[byte key] { get; }

    T Get<T>(byte key);

    /// <summary>Returns the value of a property, or <paramref name="defaultValue"/> if the key does not exist.</summary>
    T Get<T>(byte key, T defaultValue);

    bool ContainsKey(byte key);
}
