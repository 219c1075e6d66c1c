/*
 * Carries an ordered list of property changes and passes them on to handlers. WriteTo sends the
 * count and then each change, and MergeFrom replaces the current content with what it reads. Order
 * matters, because removing and then adding a key ends differently from the reverse.
 */
using System.Collections;
using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Changes of properties, in the order in which they are applied.</summary>
public sealed class KvChangesCollection : ITarnelMessage, IReadOnlyCollection<KvChange>
{
    private readonly List<KvChange> changes = [];

    public KvChangesCollection()
    {
    }

    public KvChangesCollection(IEnumerable<KvChange> changes) => this.changes.AddRange(changes);

    public int Count => changes.Count;

    public void Clear() => changes.Clear();

    public void SetChanges(IEnumerable<KvChange> newChanges)
    {
        // Runs before newChanges is enumerated, so that must not be a lazy query over this
        // collection.
        Clear();
        changes.AddRange(newChanges);
    }

    public void AddChange(KvChange change) => changes.Add(change);

    public IEnumerator<KvChange> GetEnumerator() => changes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void WriteTo(IRpcMessage message)
    {
        message.WriteVarInt((uint)Count);
        foreach (KvChange change in changes)
            change.WriteTo(message);
    }

    public void MergeFrom(IRpcMessage message)
    {
        // A change takes at least 2 bytes, so with 9 bytes left 4 changes pass and 5 throw.
        // Checking before Clear means that a rejected count leaves the old changes in place.
        int count = CheckedCount.Check(message, message.ReadVarUInt32(), KvChange.SmallestSize);
        Clear();
        changes.EnsureCapacity(count);
        for (int i = 0; i < count; i++)
        {
            var change = new KvChange();
            change.MergeFrom(message);
            AddChange(change);
        }
    }

    /// <summary>Calls the change handlers of a room or player for each change.</summary>
    internal void CallHandlers(Action<byte, object?> onAddedOrChanged, Action<byte> onRemoved)
    {
        foreach ((KvChangeTypeEnum type, byte key, object? value) in changes)
        {
            // A removal passes on only the key, even if the change contains the old value.
            if (type == KvChangeTypeEnum.Removed) onRemoved(key);
            else onAddedOrChanged(key, value);
        }
    }
}
