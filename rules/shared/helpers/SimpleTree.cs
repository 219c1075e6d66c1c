namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A tree in which each node can have a text. Each node is a dictionary of its children, by their names.</summary>
public sealed class SimpleTree : Dictionary<string, SimpleTree>, ISimpleTree
{
    public string? Value { get; set; }

    IEnumerable<string> ISimpleTree.Keys => Keys;

    ISimpleTree ISimpleTree.this[string key] => this[key];

    IEnumerator<KeyValuePair<string, ISimpleTree>> IEnumerable<KeyValuePair<string, ISimpleTree>>.GetEnumerator()
    {
        foreach ((string key, SimpleTree child) in this)
            yield return new KeyValuePair<string, ISimpleTree>(key, child);
    }
}
