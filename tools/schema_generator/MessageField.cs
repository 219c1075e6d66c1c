using Microsoft.CodeAnalysis;

namespace Cinderlot.SchemaGenerator;

/// <summary>A field of a message, as a parameter of the generated constructor and as an assignment in its body.</summary>
internal sealed class MessageField(IPropertySymbol property)
{
    /// <summary>The schema compiler declares a constant with this suffix for each field, in the order of the schema.</summary>
    public const string NumberSuffix = "FieldNumber";

    public ITypeSymbol Type => property.Type;

    public string Parameter => $"{ParameterType} {Name}";

    public string Assignment => Type.Name switch
    {
        "RepeatedField" => $"if ({Name} != null) this.{property.Name}.AddRange({Name});",
        "MapField" => $"if ({Name} != null) foreach (var __entry in {Name}) this.{property.Name}.Add(__entry.Key, __entry.Value);",
        // Storing an absent message would clear the other members of a oneof. No schema contains a oneof yet.
        _ when IsMessage => $"if ({Name} != null) this.{property.Name} = {Name};",
        _ => $"this.{property.Name} = {Name};",
    };

    private string Name => "@" + char.ToLowerInvariant(property.Name[0]) + property.Name.Substring(1);

    private bool IsMessage => Type.Interfaces.Any(contract => contract.Name == "IMessage");

    private string ParameterType => Type.Name switch
    {
        "RepeatedField" => $"global::System.Collections.Generic.IEnumerable<{TypeArguments}>?",
        "MapField" => $"global::System.Collections.Generic.IEnumerable<global::System.Collections.Generic.KeyValuePair<{TypeArguments}>>?",
        _ => FullName(Type) + (IsMessage ? "?" : ""),
    };

    private string TypeArguments => string.Join(", ", ((INamedTypeSymbol)Type).TypeArguments.Select(FullName));

    public static List<MessageField> Of(INamedTypeSymbol message) =>
    [
        .. from number in message.GetMembers().OfType<IFieldSymbol>()
           where number.IsConst && number.Name.EndsWith(NumberSuffix, StringComparison.Ordinal)
           from property in message.GetMembers(number.Name.Substring(0, number.Name.Length - NumberSuffix.Length)).OfType<IPropertySymbol>()
           select new MessageField(property),
    ];

    private static string FullName(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
}
