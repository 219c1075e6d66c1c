namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A read-only tree. Each node can have a text, and children with names.</summary>
public interface ISimpleTree : IReadOnlyCollection<KeyValuePair<string, ISimpleTree>>
{
    IEnumerable<string> Keys { get; }

    string? Value { get; }

    ISimpleTree this[string key] { get; }
}
