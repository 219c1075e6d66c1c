using Google.Protobuf;
using Tarnel.Rpc.Serialization;
using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Kv;

/// <summary>Handles changes of properties. The collection is locked while the handler runs.</summary>
public delegate void DOnChange(IEnumerable<KvChange> changes);

/// <summary>
/// A small set of numbered properties with primitives or messages as values. It notifies its listeners of changes in order, but not when
/// <see cref="Populate"/> adds or removes a property.
/// </summary>
public sealed class KvCollection : IKvCollection
{
    public const int MAXIMUM_COUNT = 32;

    private readonly Dictionary<byte, object> values;

    public KvCollection(int capacity = 0) => values = new Dictionary<byte, object>(capacity);

    public event DOnChange? OnChange;

    public int Count
    {
        get
        {
            lock (Mutex)
                return values.Count;
        }
    }

    /// <summary>
    /// Locked while a property changes and its listeners are notified. Several collections can share a lock. Set it before other threads
    /// use the collection.
    /// </summary>
    internal Lock Mutex { get; set; } = new();

    public object this[byte key]
    {
        get
        {
            lock (Mutex)
                return values[key];
        }
        set
        {
            CheckValue(value);
            lock (Mutex)
            {
                bool exists = values.TryGetValue(key, out object? old);
                if (ReferenceEquals(old, value)) return;

                if (!exists) CheckCapacity();
                values[key] = value;
                RaiseOnChange(new KvChange(exists ? KvChangeTypeEnum.Changed : KvChangeTypeEnum.Added, key, value));
            }
        }
    }

    public T Get<T>(byte key) => (T)this[key];

    public T Get<T>(byte key, T defaultValue)
    {
        lock (Mutex)
            return values.TryGetValue(key, out object? value) ? (T)value : defaultValue;
    }

    public bool ContainsKey(byte key)
    {
        lock (Mutex)
            return values.ContainsKey(key);
    }

    public void Add(byte key, object value)
    {
        lock (Mutex)
        {
            AddWithoutEvent(key, value);
            RaiseOnChange(new KvChange(KvChangeTypeEnum.Added, key, value));
        }
    }

    public void Remove(byte key)
    {
        lock (Mutex)
            if (values.Remove(key, out object? removed)) RaiseOnChange(new KvChange(KvChangeTypeEnum.Removed, key, removed));
    }

    public void Clear()
    {
        lock (Mutex)
        {
            KvChange[] removals = [.. values.Select(pair => new KvChange(KvChangeTypeEnum.Removed, pair.Key, pair.Value))];
            values.Clear();
            RaiseOnChange(removals);
        }
    }

    public void CopyValuesTo(KvChangesCollection target)
    {
        lock (Mutex)
            foreach ((byte key, object value) in values)
                target.AddChange(new KvChange(KvChangeTypeEnum.Added, key, value));
    }

    public void CopyValuesTo(KvCollection target)
    {
        lock (Mutex)
            foreach ((byte key, object value) in values)
                target.Add(key, value);
    }

    /// <summary>Applies the changes that the other side has sent. If one fails, the changes before it are kept.</summary>
    public void Populate(KvChangesCollection batch)
    {
        lock (Mutex)
            foreach (KvChange change in batch)
                Apply(change);
    }

    private static void CheckValue(object? value)
    {
        ArgumentNullException.ThrowIfNull(value);
        if (value is not IMessage && !RpcSerializer.IsPrimitive(value.GetType()))
            throw new ArgumentException("Not supported type. Must be IMessage or primitive type", nameof(value));
    }

    private void Apply(KvChange change)
    {
        switch (change.ChangeType)
        {
            case KvChangeTypeEnum.Added:
                AddWithoutEvent(change.Key, change.Value);
                break;
            case KvChangeTypeEnum.Changed:
                this[change.Key] = change.Value!;
                break;
            case KvChangeTypeEnum.Removed:
                if (!values.Remove(change.Key)) throw new KeyNotFoundException($"Can't remove key. Key {change.Key} not found");
                break;
            default:
                throw new InvalidDataException($"Unknown change type {change.ChangeType}");
        }
    }

    private void AddWithoutEvent(byte key, object? value)
    {
        CheckValue(value);
        CheckCapacity();
        values.Add(key, value!);
    }

    private void CheckCapacity()
    {
        if (values.Count >= MAXIMUM_COUNT) throw new InvalidOperationException($"Maximum values amount reached ({MAXIMUM_COUNT})");
    }

    private void RaiseOnChange(params KvChange[] changes) => OnChange?.Invoke(changes);
}
