using System.Security.Cryptography;
using System.Text;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests;

/// <summary>Tells whether a schema still means what it did. It agrees with itself however it is edited.</summary>
internal static class Fingerprint
{
    public static string Of(FileDescriptor schema)
    {
        IEnumerable<string> fields =
            from message in schema.MessageTypes
            from type in message.NestedTypes.Prepend(message)
            from field in type.Fields.InFieldNumberOrder()
            let held = field.FieldType == FieldType.Message ? field.MessageType.FullName : field.FieldType.ToString()
            select $"{field.FullName} {field.FieldNumber} {field.IsRepeated} {held}";

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', fields)))[..4]);
    }
}
