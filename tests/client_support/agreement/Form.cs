using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using IMessage = Google.Protobuf.IMessage;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>What becomes of each field of one saved message: it is compared with what the client knows, or there is a reason.</summary>
internal abstract class Form
{
    /// <summary>In place of a value at a moment when one side cannot have it.</summary>
    public static readonly object NotNow = new();

    /// <summary>The first of them tells the entries of a list apart.</summary>
    public List<Pair> Pairs { get; } = [];

    public Dictionary<string, string> Reasons { get; } = [];

    /// <summary>The fields that a lambda reads of its parameter <c>saved</c>.</summary>
    protected static string[] FieldsIn(string source) =>
        [.. Regex.Matches(source, @"\bsaved\.(\w+)").Select(match => match.Groups[1].Value).Distinct()];

    public sealed record Pair(string[] Fields, Func<object, object?> Saved, Func<object, object?> Known);
}

/// <typeparam name="TSaved">The message.</typeparam>
/// <typeparam name="TKnown">What stands for it on the client.</typeparam>
internal sealed class Form<TSaved, TKnown> : Form where TSaved : IMessage
{
    /// <summary>Both give a plain value, a list, a dictionary, or a message and what its own form takes.</summary>
    public Form<TSaved, TKnown> Same(
        Func<TSaved, object?> saved, Func<TKnown, object?> known, [CallerArgumentExpression(nameof(saved))] string source = "")
    {
        Pairs.Add(new Pair(FieldsIn(source), message => saved((TSaved)message), model => known((TKnown)model)));
        return this;
    }

    public Form<TSaved, TKnown> ServerOnly(
        Func<TSaved, object?> saved, string reason, [CallerArgumentExpression(nameof(saved))] string source = "")
    {
        foreach (string field in FieldsIn(source)) Reasons.Add(field, reason);
        return this;
    }
}
