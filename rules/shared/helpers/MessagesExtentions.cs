using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Finds out whether a class is a message of the player record, and to which version it belongs.</summary>
public static class MessagesExtentions
{
    public const string MESSAGES_NAMESPACE = "Brassfold.Cinderlot.Lib.Save";

    // Compares the name, so that the battle rules do not need a reference to the Protobuf library.
    private const string MessageInterface = "Google.Protobuf.IMessage";

    public static bool HasMessageNamespace(this Type type) => type.Namespace?.Contains(MESSAGES_NAMESPACE) == true;

    /// <summary>Returns the message type itself, or the one that a list or map contains. Returns null for all other types.</summary>
    public static Type? GetMessage(this Type type)
    {
        Type candidate = type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) ? type.GetGenericArguments()[^1] : type;
        return candidate.HasMessageNamespace() && candidate.GetInterface(MessageInterface) is not null ? candidate : null;
    }

    public static bool IsMessage(this Type type) => type.GetMessage() is not null;

    /// <summary>Returns the types of all messages that a message contains directly, without duplicates.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static List<Type> GetMessageMembers(this Type type)
    {
        RequireMessage(type);
        PropertyInfo[] properties = type.GetProperties(BindingFlags.Public | BindingFlags.Instance);
        return [.. properties.Select(property => property.PropertyType.GetMessage()).OfType<Type>().Distinct()];
    }

    /// <summary>
    /// Returns the version of the record that defines a message: 16 for the namespace that ends in V16, and 0 for the root namespace.
    /// </summary>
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
