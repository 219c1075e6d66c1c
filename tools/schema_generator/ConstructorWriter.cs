using Microsoft.CodeAnalysis;

namespace Cinderlot.SchemaGenerator;

/// <summary>Writes the partial class that holds one message's field-wise constructor.</summary>
internal static class ConstructorWriter
{
    /// <returns>The source, or an empty text when the message has a constructor of that shape already.</returns>
    public static string Write(INamedTypeSymbol message)
    {
        List<MessageField> fields = MessageField.Of(message);
        if (message.InstanceConstructors.Any(existing => Takes(existing, fields))) return "";

        string source = $$"""
            public {{message.Name}}({{string.Join(", ", fields.Select(field => field.Parameter))}}) : this()
            {
                {{string.Join("\n    ", fields.Select(field => field.Assignment))}}
            }
            """;

        for (INamedTypeSymbol? type = message; type is not null; type = type.ContainingType)
            source = $"partial class {type.Name}\n{{\n{source}\n}}";

        return message.ContainingNamespace.IsGlobalNamespace
            ? source + "\n"
            : $"namespace {message.ContainingNamespace.ToDisplayString()}\n{{\n{source}\n}}\n";
    }

    private static bool Takes(IMethodSymbol constructor, List<MessageField> fields) =>
        constructor.Parameters.Select(parameter => parameter.Type)
            .SequenceEqual<ISymbol>(fields.Select(field => field.Type), SymbolEqualityComparer.Default);
}
