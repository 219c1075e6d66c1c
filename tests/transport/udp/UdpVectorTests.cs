using System.Net;
using System.Text.Json;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util.Pooling;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>Compares the library's datagrams and protocol rules with the examples of the independent Python peer.</summary>
public class UdpVectorTests
{
    private static readonly JsonElement Rules = JsonElement.Parse(File.ReadAllText(Path.Combine(PeerFolder, "udp_vectors.json")));

    [Fact]
    public void Datagrams_match_the_protocol_examples() => Assert.All(Cases("datagrams"), example =>
    {
        byte[] bytes = example.Hex("bytes");
        byte[] body = example.TryGetProperty("body", out _) ? example.Hex("body") : [];
        ushort[]? fragment = example.TryGetProperty("fragment", out JsonElement numbers) ? numbers.Deserialize<ushort[]>() : null;
        using Datagram read = Datagram.Parse(MemoryManager.Shared, bytes)!;

        Assert.Equal(
            (example.GetProperty("type").GetInt32(), example.GetProperty("delivery").GetInt32(), example.GetProperty("channel").GetInt32()),
            ((int)read.Type, (int)read.Descriptor.DeliveryType, read.Descriptor.Channel));
        Assert.Equal(
            (example.GetProperty("sequence").GetInt32(), Flag("packed"), Flag("encrypted")),
            (read.Sequence, read.Compressed, read.Encrypted));
        Assert.Equal(fragment is null ? null : new FragmentInfo(fragment[0], fragment[1], fragment[2]), read.Fragment);
        Assert.Equal(body, read.ToArray());

        byte[] written = new byte[bytes.Length];
        Assert.Equal(bytes.Length, read.BuildTo(written));
        Assert.Equal(bytes, written);

        bool Flag(string name) => example.TryGetProperty(name, out _);
    });

    [Fact]
    public void Distances_between_sequence_numbers_match_the_protocol_examples() => Assert.All(Cases("distance"), example =>
        Assert.Equal(example[2].GetInt32(), SequenceNumber.RelativeSequenceNumber(example[0].GetInt32(), example[1].GetInt32())));

    [Fact]
    public void A_channel_handles_datagrams_as_in_the_protocol_examples() => Assert.All(Cases("receiving"), example =>
    {
        var link = new FakeChannelConnection();
        var delivery = (DeliveryType)example.GetProperty("delivery").GetInt32();
        ChannelBase channel = ChannelBase.Create(new ChannelDescriptor(0, delivery), link);
        for (int number = 0; number < example.GetProperty("from").GetInt32(); number++)
            channel.OnDatagram(FakeChannelConnection.Datagram(MessageType.UserData, delivery, number));

        foreach (JsonElement step in example.GetProperty("steps").EnumerateArray())
        {
            link.Sent.Clear();
            link.Released.Clear();
            channel.OnDatagram(FakeChannelConnection.Datagram(MessageType.UserData, delivery, step[0].GetInt32()));
            Assert.Equal(step[1].GetBoolean() ? [step[0].GetInt32()] : [], link.Sent);
            Assert.Equal(step[2].Deserialize<int[]>(), link.Released);
        }
    });

    [Fact]
    public void A_channel_never_has_more_unacknowledged_datagrams_than_its_window()
    {
        var link = new FakeChannelConnection();
        ChannelBase channel = ChannelBase.Create(new ChannelDescriptor(0, DeliveryType.ReliableOrdered), link);
        foreach (JsonElement step in Rules.GetProperty("sending").GetProperty("steps").EnumerateArray())
        {
            link.Sent.Clear();
            for (int i = 0; step.TryGetProperty("send", out JsonElement count) && i < count.GetInt32(); i++)
                _ = channel.SendDatagramAsync(FakeChannelConnection.Datagram(MessageType.UserData, DeliveryType.ReliableOrdered));
            if (step.TryGetProperty("ack", out JsonElement number))
            {
                Datagram ack = FakeChannelConnection.Datagram(MessageType.DeliveryAck, DeliveryType.ReliableOrdered, number.GetInt32());
                channel.OnDatagram(ack);
            }

            int[] range = step.GetProperty("out").Deserialize<int[]>()!;
            Assert.Equal(range is [int first, int last] ? Enumerable.Range(first, last - first + 1) : [], link.Sent);
        }
    }

    [Fact]
    public void The_memory_of_a_received_acknowledgement_is_released()
    {
        var memory = new CountingMemory();
        var descriptor = new ChannelDescriptor(0, DeliveryType.ReliableOrdered);
        var ack = new Datagram(memory, new PooledMemoryStream(memory, capacity: 1)) { Type = MessageType.DeliveryAck, Descriptor = descriptor };
        ChannelBase.Create(descriptor, new FakeChannelConnection()).OnDatagram(ack);
        Assert.Equal(0, memory.RentedArrays);
    }

    [Fact]
    public void A_lost_datagram_is_repeated_after_a_time_that_depends_on_the_latency() => Assert.All(Cases("repeating"), example =>
    {
        var pings = new Pings(new UdpConnectionStatistics(TimeProvider.System));
        foreach (int latency in example.GetProperty("latencies").Deserialize<int[]>()!)
            pings.OnPong(pings.Next(now: 0, untilRepeated: 1000), now: latency);
        Assert.Equal(example.GetProperty("delay").GetInt32(), pings.ResendDelay);

        var link = new FakeChannelConnection { ResendDelay = pings.ResendDelay };
        ChannelBase channel = ChannelBase.Create(new ChannelDescriptor(0, DeliveryType.ReliableUnordered), link);
        _ = channel.SendDatagramAsync(FakeChannelConnection.Datagram(MessageType.UserData, DeliveryType.ReliableUnordered));
        int[] expected = example.GetProperty("at").Deserialize<int[]>()!;
        List<int> times = [];
        for (; link.Now <= expected[^1]; link.Now++)
        {
            link.Sent.Clear();
            channel.PollEvents();
            if (link.Sent.Count > 0) times.Add((int)link.Now);
        }
        Assert.Equal(expected, times);
    });

    [Fact]
    public void Long_messages_are_split_like_the_protocol_examples() => Assert.All(Rules.GetProperty("fragments").List("sizes"), example =>
    {
        int mtu = example.GetProperty("mtu").GetInt32();
        int length = example.GetProperty("length").GetInt32();
        var pair = new UdpPair(client => client.LimitMtu = mtu);
        pair.Network.RunUntil(() => pair.Client.Connection!.Mtu == mtu);

        _ = pair.Client.SendAsync(new byte[length]);
        List<byte[]> sent = pair.SentByClient(MessageType.UserData);
        Assert.Equal(example.GetProperty("sizes").Deserialize<int[]>(), sent.Select(one => one.Length - ((one[0] & 2) == 0 ? 4 : 10)));
        if (length == 1000)
        {
            string[]? heads = Rules.GetProperty("fragments").GetProperty("heads").Deserialize<string[]>();
            Assert.Equal(heads, sent.Select(one => Convert.ToHexStringLower(one[..10])));
        }
    });

    [Fact]
    public void The_steps_to_find_the_longest_possible_datagram_match_the_protocol_examples() => Assert.All(Cases("mtu"), example =>
    {
        var pair = new UdpPair(
            client => client.LimitMtu = example.GetProperty("limit").GetInt32(),
            configureNetwork: network => network.LongestDatagram = example.GetProperty("interface").GetInt32());
        pair.Network.RunFor(15_000);

        int[] expected = example.GetProperty("probes").Deserialize<int[]>()!;
        IEnumerable<int> probes = pair.SentByClient(MessageType.ExpandMTURequest).Select(probe => probe.Length);
        if (!example.TryGetProperty("end", out JsonElement end))
        {
            Assert.Equal(expected, probes.Take(expected.Length));
            return;
        }
        Assert.Equal(expected, probes);
        Assert.Equal(end.GetInt32(), pair.Client.Connection!.Mtu);
    });

    [Fact]
    public void A_whole_conversation_matches_the_protocol_example()
    {
        var pair = new UdpPair(client => client.AutoMtuExpand = false);
        _ = pair.Client.SendAsync("hi"u8.ToArray());
        pair.Network.RunFor(1500);
        _ = pair.Client.DisconnectAsync();
        pair.Network.RunFor(100);

        // Pings are not compared, because their numbers can differ from the example.
        static bool IsPing((string Sender, string Datagram) line) => line.Datagram.StartsWith("0020") || line.Datagram.StartsWith("0030");
        var expected = Rules.GetProperty("conversation").List("lines").Select(line => (line[0].GetString()!, line[1].GetString()!));
        Assert.Equal(expected.Where(line => !IsPing(line)), pair.Conversation.Where(line => !IsPing(line)));
    }

    [Theory]
    [InlineData("from_unknown_addresses")]
    [InlineData("from_clients")]
    public void Invalid_datagrams_are_ignored_and_logged_only_as_debug_messages(string from)
    {
        var log = new LogRecorder();
        var pair = new UdpPair(
            client => client.AutoMtuExpand = false,
            server => server.LogManager = new LogManager(LogSeverity.INFO, log));
        IPEndPoint sender = from == "from_clients" ? pair.Client.LocalEndpoint! : new IPEndPoint(IPAddress.Parse("10.1.1.1"), 5000);
        UdpConnection connection = pair.ServerConnection;
        int lines = log.Lines.Count;
        int sent = pair.Network.Sent.Count;

        Assert.All(Rules.GetProperty("invalid_datagrams").List(from), example =>
        {
            pair.Network.Send(sender, pair.Server.LocalEndpoint!, Hex(example[0].GetString()!));
            pair.Network.RunFor(0);
            Assert.Equal(sent, pair.Network.Sent.Count);
            Assert.Equal((true, 508), (connection.Connected, connection.Mtu));
        });
        Assert.Single(pair.Server.Connections);
        Assert.Equal(lines, log.Lines.Count);
    }

    private static IEnumerable<JsonElement> Cases(string section) => Rules.GetProperty(section).List("cases");
}
