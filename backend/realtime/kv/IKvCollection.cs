namespace Zelkor.ZelkorLib.Realtime.Kv;

/// <summary>The properties of a room or player, each of which all players of the room see change.</summary>
public interface IKvCollection : IReadonlyKvCollection
{
    new object this[byte key] { get; set; }

    void Add(byte key, object value);

    void Remove(byte key);
}
