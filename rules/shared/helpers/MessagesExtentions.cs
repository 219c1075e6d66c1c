using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Tells from a class whether it is a save message, and of which version.</summary>
public static class MessagesExtentions
{
    public const string MESSAGES_NAMESPACE = "Brassfold.Cinderlot.Lib.Save";

    // By name, so that the battle rules need no reference to the serialiser.
    private const string MessageInterface = "Google.Protobuf.IMessage";

    public static bool HasMessageNamespace(this Type type) => type.Namespace?.Contains(MESSAGES_NAMESPACE) == true;

    /// <summary>The save message that the type is, or that it holds as a list or map; null for anything else.</summary>
    public static Type? GetMessage(this Type type)
    {
        Type candidate = type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) ? type.GetGenericArguments()[^1] : type;
        return candidate.HasMessageNamespace() && candidate.GetInterface(MessageInterface) is not null ? candidate : null;
    }

    public static bool IsMessage(this Type type) => type.GetMessage() is not null;

    /// <summary>The save messages that a message holds directly, each once.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static List<Type> GetMessageMembers(this Type type)
    {
        RequireMessage(type);
        PropertyInfo[] properties = type.GetProperties(BindingFlags.Public | BindingFlags.Instance);
        return [.. properties.Select(property => property.PropertyType.GetMessage()).OfType<Type>().Distinct()];
    }

    /// <summary>The save version that declares a message: 16 for the namespace that ends in V16, 0 for the root one.</summary>
    public static int GetMessageVersion(this Type type)
    {
        RequireMessage(type);
        if (type.Namespace == MESSAGES_NAMESPACE) return 0;

        string number = type.Namespace!.Replace(MESSAGES_NAMESPACE, "").Trim('.').Replace("v", "", StringComparison.OrdinalIgnoreCase);
        return int.TryParse(number, CultureInfo.InvariantCulture, out int version)
            ? version
            : throw new ArgumentException("Cannot parse version. Invalid package name " + type.Namespace);
    }

    private static void RequireMessage(Type type)
    {
        if (!type.IsMessage()) throw new ArgumentException(type.Name + " not implements IMessage");
    }
}
