using Microsoft.CodeAnalysis;

namespace Cinderlot.SchemaGenerator;

/// <summary>Generates a partial class with the constructors of one message.</summary>
internal static class ConstructorWriter
{
    /// <returns>The source code, or an empty string if the message already has these constructors.</returns>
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

    /// <summary>
    /// Returns the numbers of fields with which the message was released. The generator keeps the constructors with these fields, so that
    /// existing callers still compile.
    /// </summary>
    private static IEnumerable<int> EarlierCounts(INamedTypeSymbol message) =>
        from release in message.ContainingAssembly.GetAttributes()
        where release.AttributeClass?.Name == "ReleasedAttribute"
        let values = release.ConstructorArguments
        where values.Length > 2 && values[2].Value is int // the attribute may be incomplete while a developer types it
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
