namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A read-only tree of texts with named branches.</summary>
public interface ISimpleTree : IReadOnlyCollection<KeyValuePair<string, ISimpleTree>>
{
    IEnumerable<string> Keys { get; }

    string? Value { get; }

    ISimpleTree this[string key] { get; }
}
