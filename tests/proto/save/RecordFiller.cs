using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests.Save;

/// <summary>Creates a record in which every number and text has a different value, including those in nested messages.</summary>
internal sealed class RecordFiller
{
    private const int EntriesPerCollection = 2;

    private readonly HashSet<MessageDescriptor> beingFilled = [];
    private int counter;

    public IMessage Fill(MessageDescriptor type)
    {
        IMessage record = type.Parser.ParseFrom(ByteString.Empty);
        if (!beingFilled.Add(type)) return record; // prevents endless recursion if a type contains itself

        foreach (FieldDescriptor field in type.Fields.InDeclarationOrder())
        {
            if (field.IsMap) FillMap((IDictionary)field.Accessor.GetValue(record), field.MessageType);
            else if (field.IsRepeated) FillList((IList)field.Accessor.GetValue(record), field);
            else field.Accessor.SetValue(record, NextValue(field));
        }

        beingFilled.Remove(type);
        return record;
    }

    private void FillMap(IDictionary map, MessageDescriptor entry)
    {
        for (int i = 0; i < EntriesPerCollection; i++) map.Add(NextValue(entry.Fields["key"]), NextValue(entry.Fields["value"]));
    }

    private void FillList(IList list, FieldDescriptor field)
    {
        for (int i = 0; i < EntriesPerCollection; i++) list.Add(NextValue(field));
    }

    // Uses integers near the limits of their types, because a smaller type could not store them.
    private object NextValue(FieldDescriptor field) => field.FieldType switch
    {
        FieldType.Message => Fill(field.MessageType),
        FieldType.String => $"Пустошь {++counter}",
        FieldType.Bool => true,
        FieldType.Float => ++counter + 0.25f,
        FieldType.Double => ++counter + 0.125,
        FieldType.Int32 or FieldType.SFixed32 => int.MinValue + ++counter,
        FieldType.Int64 or FieldType.SFixed64 => long.MinValue + ++counter,
        FieldType.UInt32 => uint.MaxValue - (uint)++counter,
        FieldType.UInt64 or FieldType.Fixed64 => ulong.MaxValue - (ulong)++counter,
        _ => throw new NotSupportedException($"{field.FullName}: no sample for {field.FieldType}"),
    };
}
