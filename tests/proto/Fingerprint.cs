using System.Security.Cryptography;
using System.Text;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests;

/// <summary>Calculates a hash of the fields of messages, so that tests detect changes to a schema.</summary>
internal static class Fingerprint
{
    public static string Of(FileDescriptor schema) => Of(
        from message in schema.MessageTypes
        from type in message.NestedTypes.Prepend(message)
        from field in type.Fields.InFieldNumberOrder()
        select field);

    /// <summary>Calculates the hash of the first fields of a message, in the order of its constructor.</summary>
    /// <param name="history">
    /// The library version that was released with these fields, and the hash of the previous release. Both are part of the new hash, so
    /// neither can be changed later.
    /// </param>
    public static string Of(MessageDescriptor message, int fields, string history) => Of(
        from field in message.Fields.InDeclarationOrder().Take(fields)
        from part in field.IsMap ? field.MessageType.Fields.InFieldNumberOrder().Prepend(field) : [field]
        select part, history);

    private static string Of(IEnumerable<FieldDescriptor> fields, params IEnumerable<string> more)
    {
        IEnumerable<string> lines =
            from field in fields
            let held = field.FieldType == FieldType.Message ? field.MessageType.FullName : field.FieldType.ToString()
            select $"{field.FullName} {field.FieldNumber} {field.IsRepeated} {held}";

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines.Concat(more))))[..4]);
    }
}
