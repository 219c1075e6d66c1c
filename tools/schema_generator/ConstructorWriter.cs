using Microsoft.CodeAnalysis;

namespace Cinderlot.SchemaGenerator;

/// <summary>Writes the partial class that holds one message's field-wise constructors.</summary>
internal static class ConstructorWriter
{
    /// <returns>The source, or an empty text when the message has constructors of that shape already.</returns>
    public static string Write(INamedTypeSymbol message)
    {
        List<MessageField> fields = MessageField.Of(message);
        string source = string.Concat(
            from count in EarlierCounts(message).Append(fields.Count).Distinct()
            let taken = fields.Take(count).ToList()
            where !message.InstanceConstructors.Any(existing => Takes(existing, taken))
            select Write(message.Name, taken));
        if (source == "") return "";

        for (INamedTypeSymbol? type = message; type is not null; type = type.ContainingType)
            source = $"partial class {type.Name}\n{{\n{source}\n}}";

        return message.ContainingNamespace.IsGlobalNamespace
            ? source + "\n"
            : $"namespace {message.ContainingNamespace.ToDisplayString()}\n{{\n{source}\n}}\n";
    }

    /// <summary>How many fields the message had whenever it was released: who built it then goes on as before.</summary>
    private static IEnumerable<int> EarlierCounts(INamedTypeSymbol message) =>
        from release in message.ContainingAssembly.GetAttributes()
        where release.AttributeClass?.Name == "ReleasedAttribute"
        let values = release.ConstructorArguments
        where values.Length > 2 && values[2].Value is int // a line may be unfinished
            && SymbolEqualityComparer.Default.Equals(values[1].Value as ISymbol, message)
        select (int)values[2].Value!;

    private static string Write(string message, List<MessageField> fields) => $$"""
        public {{message}}({{string.Join(", ", fields.Select(field => field.Parameter))}}) : this()
        {
            {{string.Join("\n    ", fields.Select(field => field.Assignment))}}
        }

        """;

    private static bool Takes(IMethodSymbol constructor, List<MessageField> fields) =>
        constructor.Parameters.Select(parameter => parameter.Type)
            .SequenceEqual<ISymbol>(fields.Select(field => field.Type), SymbolEqualityComparer.Default);
}
