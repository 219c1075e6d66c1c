/*
 * Checks how RpcMessage writes and reads single objects with a serializer that finds message types
 * by id or name. Written collects the bytes of a write, and Readable or Raw turns bytes back into
 * a message, so tests can compare exact bytes or read handmade ones. Two tests also measure the
 * allocations of the current thread, one to judge the estimates of MessageMeter and one to show
 * that false lengths are refused early.
 */
using System.Text;
using Google.Protobuf;
using Tarnel.Rpc.Serialization;
using Tarnel.Tests.Schemas;
using Tarnel.Util.Pooling;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

public class SerializerTests
{
    [Fact]
    public void A_message_type_with_an_id_is_identified_by_the_id_instead_of_its_name()
    {
        byte[] bytes = Written(message => message.WriteObject(new Numbered { Value = 5 }));
        // 04 is the zigzag form of the content length 2, 81 is payload type 1 with the bit that
        // announces an id, and AC02 is the id, 44 + 2 * 128 = 300.
        Assert.Equal(Hex("04 81 AC02 0805"), bytes);
        Assert.Equal(new Numbered { Value = 5 }, Readable(bytes).ReadObject());
    }

    [Theory]
    [InlineData("empty messages", 10_000)]
    [InlineData("map", 1000)]
    [InlineData("texts", 10_000)]
    [InlineData("numbers", 100_000)]
    [InlineData("bytes", 100_000)]
    [InlineData("unknown fields", 1000)]
    [InlineData("nested", 90)]
    public void The_memory_that_a_message_needs_is_estimated_before_it_is_parsed(string content, int count)
    {
        // Nesting stays below 100, the default depth limit of the Protobuf parser. The unknown
        // fields start at number 100, and shifting by 3 leaves the wire type 0, a varint: 100 << 3
        // = 800 is written as A006, followed by the value 0.
        byte[] bytes = content switch
        {
            "empty messages" => new Caravan { Followers = { Enumerable.Repeat(new Caravan(), count) } }.ToByteArray(),
            "map" =>
                new Caravan { Scouts = { Enumerable.Range(0, count).ToDictionary(key => $"{key}", _ => new Caravan()) } }.ToByteArray(),
            "texts" => new Caravan { Towns = { Enumerable.Repeat("Oasis", count) } }.ToByteArray(),
            "numbers" => new Caravan { Days = { Enumerable.Repeat(1, count) } }.ToByteArray(),
            "bytes" => new Caravan { Load = ByteString.CopyFrom(new byte[count]) }.ToByteArray(),
            "nested" => Enumerable.Range(0, count).Aggregate(new Caravan(), (inner, _) => new() { Followers = { inner } }).ToByteArray(),
            _ =>
            [
                .. Enumerable.Range(100, count)
                    .SelectMany(number => Written(message => message.WriteVarInt((uint)number << 3)).Append((byte)0)),
            ],
        };
        // The first parse keeps one-time allocations, such as static data, out of the measurement
        // below.
        Caravan.Parser.ParseFrom(bytes);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Caravan.Parser.ParseFrom(bytes);
        long taken = GC.GetAllocatedBytesForCurrentThread() - before;

        Assert.InRange(MessageMeter.Measure(Caravan.Descriptor, bytes, int.MaxValue), 0.6 * taken, 4 * taken);
        // Since the estimate is at least 0.6 of the real amount, a limit of half lies below it and
        // has to stop the measuring.
        Assert.Throws<InvalidDataException>(() => MessageMeter.Measure(Caravan.Descriptor, bytes, (int)taken / 2));
    }

    /// <summary>
    /// The type of the enumeration is lost on the way: the reader gets the int 3.
    /// </summary>
    [Fact]
    public void An_enumeration_is_sent_as_an_integer() =>
        Assert.Equal(3, Readable(Written(message => message.WriteObject(DayOfWeek.Wednesday))).ReadObject());

    [Fact]
    public void Text_is_written_in_the_encoding_of_the_serializer()
    {
        using var message = new RpcMessage(new RpcSerializer(MemoryManager.Shared, Encoding.Latin1), Raw());
        message.WriteObject("ä");
        // In UTF-8, the text would take two bytes, C3A4, and the length would be 04.
        Assert.Equal(Hex("02 00 24 E4"), message.ToArray());
    }

    [Theory]
    [InlineData(typeof(PlayerInitData), typeof(PlayerInitData))]
    [InlineData(typeof(PlayerInitData), typeof(Unregistered.Types.PlayerInitData))] // both classes have the same name
    [InlineData(typeof(Numbered), typeof(Unregistered.Types.WithTheSameId))]
    public void Only_the_class_that_was_registered_first_is_used_if_two_classes_share_a_name_or_an_id(Type first, Type second)
    {
        var serializer = new RpcSerializer();
        Assert.True(serializer.RegisterType(first));
        Assert.False(serializer.RegisterType(second));
        // The scan finds the first class again and may neither fail nor replace the registration.
        serializer.RegisterTypesFromAssembly(first.Assembly);

        var sent = (IMessage)Activator.CreateInstance(first)!;
        Assert.IsType(first, new RpcMessage(serializer, Raw(Written(message => message.WriteObject(sent)))).ReadObject());
    }

    /// <summary>
    /// The first number is the stated content length in zigzag form: 8080808002 is 2 &lt;&lt; 28 =
    /// 536870912, which means 268435456, although only a few bytes follow.
    /// </summary>
    [Theory]
    [InlineData("00 02", typeof(InvalidOperationException), "Unsupported payload type 2")]
    [InlineData("00 82", typeof(InvalidOperationException), "Unsupported payload type 2")]
    [InlineData("00 00 02", typeof(ArgumentException), "Unsupported type code `Object`")]
    [InlineData("00 81 09", typeof(InvalidOperationException), "Message with ID 9 not found in the registry")]
    [InlineData("00 01 01 58", typeof(InvalidOperationException), "Message type X not found in the registry")]
    [InlineData("8080808002 81 AC02 08", typeof(ArgumentException), "Provided stream has insufficient length 1, requested 268435456")]
    [InlineData("8080808002 00 24 41", typeof(EndOfStreamException), "268435456 bytes were requested")] // a text with a false length
    [InlineData("8080808002 00 08 41", typeof(EndOfStreamException), "268435456 bytes were requested")] // a letter with a false length
    [InlineData("00 01 FFFFFFFF07", typeof(EndOfStreamException), "2147483647 bytes were requested")] // a type name with a false length
    [InlineData("00 01 FFFFFFFF0F", typeof(IOException), "Invalid length of string")]
    [InlineData("02 81 AC02 08", typeof(InvalidProtocolBufferException), "ended unexpectedly")]
    [InlineData("02 00 08 41", typeof(ArgumentOutOfRangeException), "")] // a letter of one byte instead of two
    [InlineData("10 00 20 FFFFFFFFFFFFFFFF", typeof(ArgumentOutOfRangeException), "")] // a time before the first year
    [InlineData("20 00 1E 000000000000000000000000 FFFFFFFF", typeof(ArgumentException), "")] // a decimal with invalid flags
    public void A_malformed_value_is_rejected_before_memory_is_allocated(string hex, Type kind, string text)
    {
        RpcMessage message = Readable(Hex(hex));
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Contains(text, Assert.Throws(kind, message.ReadObject).Message);
        // The error itself allocates a little, but a buffer of the stated 268435456 bytes would go
        // far beyond the limit.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }
}
