using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using IMessage = Google.Protobuf.IMessage;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Defines for each field of a saved message how it is compared with the client, or why it is not.</summary>
internal abstract class FieldRules
{
    /// <summary>The result for a value that cannot be compared, for example because the client or the server does not have it.</summary>
    public static readonly object Unknown = new();

    /// <summary>The fields to compare. The first one identifies the entries of a list.</summary>
    public List<Pair> Pairs { get; } = [];

    public Dictionary<string, string> Reasons { get; } = [];

    /// <summary>
    /// Returns the names of the fields that a lambda reads from its parameter <c>saved</c>. Finds them in the source text of the lambda.
    /// </summary>
    protected static string[] FieldsIn(string source) =>
        [.. Regex.Matches(source, @"\bsaved\.(\w+)").Select(match => match.Groups[1].Value).Distinct()];

    public sealed record Pair(string[] Fields, Func<object, object?> Saved, Func<object, object?> Known);
}

/// <typeparam name="TSaved">The saved message.</typeparam>
/// <typeparam name="TKnown">The type of the same data on the client.</typeparam>
internal sealed class FieldRules<TSaved, TKnown> : FieldRules where TSaved : IMessage
{
    /// <summary>
    /// Compares a field of the saved message with the client's value. Both functions must return the same kind of value: a simple value, a
    /// list, a dictionary, or a nested message and its client object. Nested messages have their own rules.
    /// </summary>
    public FieldRules<TSaved, TKnown> Same(
        Func<TSaved, object?> saved, Func<TKnown, object?> known, [CallerArgumentExpression(nameof(saved))] string source = "")
    {
        Pairs.Add(new Pair(FieldsIn(source), message => saved((TSaved)message), model => known((TKnown)model)));
        return this;
    }

    public FieldRules<TSaved, TKnown> ServerOnly(
        Func<TSaved, object?> saved, string reason, [CallerArgumentExpression(nameof(saved))] string source = "")
    {
        foreach (string field in FieldsIn(source)) Reasons.Add(field, reason);
        return this;
    }
}
