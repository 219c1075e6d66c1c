using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Cinderlot.Engine;

/// <summary>Finds the methods marked for injection in what the compiler has written about a whole assembly.</summary>
/// <remarks>A class that is asked for its methods keeps a description of each, inherited ones too: eight megabytes for all views.</remarks>
internal static class MarkedMethods
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Assembly, ILookup<int, int>?> TokensByType = new();

    /// <summary>In the order in which they stand in the class.</summary>
    public static IEnumerable<MethodInfo> DeclaredBy(Type type)
    {
        // A generic class has other methods for each of its arguments.
        if (!type.IsGenericType && TokensByType.GetOrAdd(type.Assembly, Read) is { } tokens)
            return tokens[type.MetadataToken].Select(token => (MethodInfo)type.Module.ResolveMethod(token)!);

        return type.GetMethods(Declared)
            .Where(method => method.IsDefined(typeof(InjectAttribute), inherit: false))
            .OrderBy(method => method.MetadataToken);
    }

    /// <summary>Null for an assembly made while the program runs.</summary>
    private static unsafe ILookup<int, int>? Read(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* start, out int length)) return null;

        var metadata = new MetadataReader(start, length);
        var marks = metadata.CustomAttributes.Select(metadata.GetCustomAttribute)
            .Where(attribute => attribute.Parent.Kind == HandleKind.MethodDefinition)
            .GroupBy(attribute => attribute.Constructor)
            .Where(group => IsMark(metadata, group.Key));
        return marks.SelectMany(group => group)
            .Select(attribute => (MethodDefinitionHandle)attribute.Parent)
            .OrderBy(method => MetadataTokens.GetRowNumber(method))
            .ToLookup(
                method => MetadataTokens.GetToken(metadata.GetMethodDefinition(method).GetDeclaringType()),
                method => MetadataTokens.GetToken(method));
    }

    private static bool IsMark(MetadataReader metadata, EntityHandle constructor)
    {
        EntityHandle type = constructor.Kind == HandleKind.MethodDefinition
            ? metadata.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()
            : metadata.GetMemberReference((MemberReferenceHandle)constructor).Parent;
        StringHandle? name = type.Kind switch
        {
            HandleKind.TypeDefinition => metadata.GetTypeDefinition((TypeDefinitionHandle)type).Name,
            HandleKind.TypeReference => metadata.GetTypeReference((TypeReferenceHandle)type).Name,
            _ => null,
        };
        return name is { } known && metadata.StringComparer.Equals(known, nameof(InjectAttribute));
    }
}
