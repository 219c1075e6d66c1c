namespace Zelkor.ZelkorLib.Realtime.Kv;

/// <summary>The properties of a room or player. All players in the room receive each change.</summary>
public interface IKvCollection : IReadonlyKvCollection
{
    new object this[byte key] { get; set; }

    void Add(byte key, object value);

    void Remove(byte key);
}
