using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Label = System.Collections.Generic.KeyValuePair<string, object>;

namespace Tarnel.Logging;

/// <summary>The labels of a log message, in the order in which they were added.</summary>
public sealed class LoggingMeta : IDictionary<string, object>, IReadOnlyDictionary<string, object>
{
    private readonly Lock changing = new();

    // The dictionary is replaced with every change, because other threads may read the labels at the same time.
    private volatile OrderedDictionary<string, object> labels;

    public LoggingMeta() => labels = [];
    public LoggingMeta(int capacity) => labels = new(capacity);
    public LoggingMeta(IEnumerable<Label> labels) => this.labels = new(labels);

    /// <summary>The shared instance for messages without labels. Never add labels to it.</summary>
    public static LoggingMeta Empty { get; } = [];

    public int Count => labels.Count;
    public bool IsReadOnly => false;
    public ICollection<string> Keys => labels.Keys;
    public ICollection<object> Values => labels.Values;

    IEnumerable<string> IReadOnlyDictionary<string, object>.Keys => Keys;
    IEnumerable<object> IReadOnlyDictionary<string, object>.Values => Values;

    public object this[string key]
    {
        get => labels[key];
        set => Change(copy => copy[key] = value);
    }

    /// <summary>Combines several sets of labels. If a label occurs twice, it keeps its first position and gets its last value.</summary>
    public static LoggingMeta Merge(params ReadOnlySpan<LoggingMeta> sets)
    {
        LoggingMeta? merged = null;
        foreach (LoggingMeta set in sets)
        {
            foreach ((string key, object value) in set.labels)
            {
                merged ??= [];
                merged.labels[key] = value;
            }
        }
        return merged ?? Empty;
    }

    public LoggingMeta Copy() => new(labels);

    public void Add(string key, object value) => Change(copy => copy.TryAdd(key, value) ? true : throw Duplicate(key));
    public void Add(Label item) => Add(item.Key, item.Value);
    public bool Remove(string key) => Change(copy => copy.Remove(key));
    public bool Remove(Label item) => Change(copy => ((ICollection<Label>)copy).Remove(item));
    public bool Contains(Label item) => labels.Contains(item);
    public bool ContainsKey(string key) => labels.ContainsKey(key);
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out object value) => labels.TryGetValue(key, out value);
    public void CopyTo(Label[] array, int arrayIndex) => ((ICollection<Label>)labels).CopyTo(array, arrayIndex);
    public IEnumerator<Label> GetEnumerator() => labels.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Clear()
    {
        lock (changing) labels = [];
    }

    private static ArgumentException Duplicate(string key) => new($"The label `{key}` has already been added", nameof(key));

    private T Change<T>(Func<OrderedDictionary<string, object>, T> change)
    {
        lock (changing)
        {
            var copy = new OrderedDictionary<string, object>(labels);
            T result = change(copy);
            labels = copy;
            return result;
        }
    }
}
