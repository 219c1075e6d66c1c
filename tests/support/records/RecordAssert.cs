using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>Compares records field by field. For differences, the error contains the path of the field.</summary>
public static class RecordAssert
{
    public static void Same(IMessage expected, IMessage actual)
    {
        string[] before = [.. Lines(expected)];
        string[] after = [.. Lines(actual)];
        string[] differences = [.. before.Except(after).Select(line => $"- {line}"), .. after.Except(before).Select(line => $"+ {line}")];
        Assert.True(differences.Length == 0, $"Lost (-) or new (+):\n{string.Join('\n', differences.OrderBy(line => line[2..]).Take(40))}");
    }

    /// <summary>Returns the values of all fields that differ from the default, with their path and field.</summary>
    public static IEnumerable<(string Path, FieldDescriptor Field, object Value)> Values(IMessage record, string path = "") =>
        from field in record.Descriptor.Fields.InFieldNumberOrder()
        from element in Elements(field.Accessor.GetValue(record), $"{path}.{field.PropertyName}")
        from value in element.Value switch
        {
            Lib.Common.V1.DecimalValue number => number == 0m ? [] : [(element.Path, field, (double)(decimal)number)],
            Lib.Remoting.Messages.DecimalValue number => number == 0m ? [] : [(element.Path, field, (double)(decimal)number)],
            IMessage part => Values(part, element.Path),
            null or 0 or 0L or 0u or 0ul or 0f or false or "" when !field.IsRepeated => [],
            _ => [(element.Path, field, element.Value!)],
        }
        select value;

    // Leaves out the IDs of items in special offers and the last assigned item ID. These items get new IDs each time a record is loaded.
    private static IEnumerable<string> Lines(IMessage record) =>
        from value in Values(record)
        where value.Path != ".IdGenerator.LastItemId" && !(value.Path.StartsWith(".Shop.SpecialStock") && value.Path.EndsWith(".Item.Id"))
        select $"{value.Path} = {value.Value}";

    private static IEnumerable<(string Path, object? Value)> Elements(object? value, string path) => value switch
    {
        IDictionary map => map.Keys.Cast<object>().Select(key => ($"{path}[{key}]", map[key])),
        IList list => list.Cast<object?>().Select((element, index) => ($"{path}[{index}]", element)),
        _ => [(path, value)],
    };
}
