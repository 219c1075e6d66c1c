/*
 * Wraps one Dictionary instance and reports each entry that enters or leaves it. Add and Remove
 * change the dictionary first and then notify, so listeners see the new contents. AddRange,
 * ClearCollection and Set are built on these two, so they report entry by entry as well.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable dictionary. Notifies its listeners of single entries, not of a change of the whole dictionary.</summary>
public class ModelItemDictionary<TKey, TValue>()
    : ModelItem<Dictionary<TKey, TValue>>([]), IReadOnlyModelItemDictionary<TKey, TValue>, IReadOnlyDictionaryModelItem<TKey, TValue>
    where TKey : notnull
{
    private Listeners<IPair<TKey, TValue>> onItemAdded = new();
    private Listeners<IPair<TKey, TValue>> onItemRemoved = new();

    public int Count => CurrentValue.Count;

    public IEnumerable<TKey> Keys => CurrentValue.Keys;

    public IEnumerable<TValue> Values => CurrentValue.Values;

    /// <summary>
    /// Gives the live dictionary, not a copy.
    /// </summary>
    IReadOnlyDictionary<TKey, TValue> IReadOnlyModelItem<IReadOnlyDictionary<TKey, TValue>>.Value => CurrentValue;

    public TValue this[TKey key] => CurrentValue[key];

    public bool ContainsKey(TKey key) => CurrentValue.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => CurrentValue.TryGetValue(key, out value);

    public void Add(TKey key, TValue value)
    {
        if (!CurrentValue.TryAdd(key, value))
            throw new InvalidOperationException($"[ModelItemDictionary.Add] dictionary contains key! key: {key}");

        onItemAdded.Notify(new Pair<TKey, TValue>(key, value));
    }

    public void AddRange(IEnumerable<KeyValuePair<TKey, TValue>> items)
    {
        // A key that already exists makes Add throw; the entries before it stay added and
        // reported.
        foreach ((TKey key, TValue value) in items) Add(key, value);
    }

    public void Remove(TKey itemKey)
    {
        if (!CurrentValue.Remove(itemKey, out TValue? value))
            throw new InvalidOperationException($"[ModelItemDictionary.Remove] dictionary not contains key! key : {itemKey}");

        onItemRemoved.Notify(new Pair<TKey, TValue>(itemKey, value));
    }

    public void ClearCollection()
    {
        // The keys are copied first, because listeners run during the loop and may change the
        // dictionary.
        foreach (TKey key in CurrentValue.Keys.ToArray()) Remove(key);
    }

    /// <summary>
    /// Copies the entries and keeps the own instance. Setting {a, b} over {a} reports a as removed,
    /// then a and b as added, even if the value of a is equal.
    /// </summary>
    public override void Set(Dictionary<TKey, TValue> value)
    {
        // Clearing the own dictionary would also empty the source, and nothing would be left to
        // add.
        if (ReferenceEquals(value, CurrentValue)) return;

        ClearCollection();
        // The dictionary is already empty. Clear also frees the slots of the removed entries. Otherwise, the dictionary would reuse them
        // in reverse, and the new entries would not be in the order in which they are added.
        CurrentValue.Clear();
        AddRange(value);
    }

    /// <summary>
    /// Binding the same listener twice throws an ArgumentException; unbinding an unknown one does
    /// nothing.
    /// </summary>
    public void BindToAddItem(Action<IPair<TKey, TValue>> action) => onItemAdded.AddOnce(action);

    public void UnbindToAddItem(Action<IPair<TKey, TValue>> action) => onItemAdded.Remove(action);

    public void BindToRemoveItem(Action<IPair<TKey, TValue>> action) => onItemRemoved.AddOnce(action);

    public void UnbindToRemoveItem(Action<IPair<TKey, TValue>> action) => onItemRemoved.Remove(action);

    /// <summary>
    /// Without "base." the call would pick this overload again and recurse without end.
    /// </summary>
    public void Bind(Action<IReadOnlyDictionary<TKey, TValue>> action) => base.Bind(action);

    /// <summary>
    /// No method of this class calls InvokeOnChange, so adding, removing or setting entries does
    /// not reach these listeners; invokeOnStart calls the listener once while binding.
    /// </summary>
    public void Bind(Action<IReadOnlyDictionary<TKey, TValue>> action, bool invokeOnStart) => base.Bind(action, invokeOnStart);

    public void Unbind(Action<IReadOnlyDictionary<TKey, TValue>> action) => base.Unbind(action);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => CurrentValue.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
