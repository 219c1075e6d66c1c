using System.Security.Cryptography;
using System.Text;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests;

/// <summary>Tells whether a schema still means what it did. It agrees with itself however it is edited.</summary>
internal static class Fingerprint
{
    public static string Of(FileDescriptor schema) => Of(
        from message in schema.MessageTypes
        from type in message.NestedTypes.Prepend(message)
        from field in type.Fields.InFieldNumberOrder()
        select field);

    /// <summary>Of the first fields of a message, in the order in which its constructor takes them.</summary>
    /// <param name="history">Which version first wrote them and what was written before, so that neither can be changed later.</param>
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
