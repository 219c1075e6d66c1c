/*
 * Runs the library over real sockets against a Python program, first as server and then as client.
 * An error that both sides of the library share would cancel itself out in the other tests, but
 * not here. Control passes through the command line and the output of the process: it prints its
 * check results, or the port on which it listens.
 */
using System.Diagnostics;
using Cinderlot.Tests.Support;
using Tarnel.Networking;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Tests;

/// <summary>
/// Tests the UDP connection against the Python peer in tests/peer. The peer runs in another process and shares no code with the library.
/// </summary>
public class UdpIndependentPeerTests
{
    [PythonFact("socket")]
    public async Task Our_server_passes_all_checks_of_the_Python_client()
    {
        using UdpEchoServer server = UdpEchoServer.Listening();
        using Process client = PeerProgram.Start("udp_peer.py", "check", "--port", $"{server.LocalEndpoint!.Port}");

        // Reading to the end also waits until the client has finished.
        string[] lines = (await client.StandardOutput.ReadToEndAsync()).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // The fixed number catches a script that stops early, since the lines before that would
        // all be "ok".
        Assert.Equal(10, lines.Length);
        Assert.All(lines, line => Assert.StartsWith("ok", line));
    }

    [PythonTheory("socket")]
    [InlineData("0")]
    [InlineData("0.1")]
    public async Task Our_client_can_communicate_with_the_Python_server_and_ignores_forged_disconnects(string loss)
    {
        using Process server = PeerProgram.Start("udp_peer.py", "serve", "--forge", "--loss", loss);
        try
        {
            // No line means that the peer ended early, so its error output becomes the message of
            // the exception.
            string ready = await server.StandardOutput.ReadLineAsync()
                ?? throw new IOException(await server.StandardError.ReadToEndAsync());
            using UdpTestClient client = UdpTestClient.Started();
            await client.ConnectAsync("127.0.0.1", int.Parse(ready.Split(' ')[1]));

            await EchoAsync(client, [1, 2, 3], DeliveryType.Unreliable, 0);
            for (int channel = 0; channel <= ChannelDescriptor.MAX_CHANNEL; channel++)
            {
                await EchoAsync(client, [1, (byte)channel], DeliveryType.UnreliableSequenced, channel);
                await EchoAsync(client, [2, (byte)channel], DeliveryType.ReliableUnordered, channel);
                // The first byte differs for each delivery type and the second for each channel,
                // so no echo can be mistaken for another.
                await EchoAsync(client, [3, (byte)channel], DeliveryType.ReliableOrdered, channel);
            }

            byte[] megabyte = new byte[1_000_000];
            // Random content reveals fragments that are swapped or repeated, and the fixed seed
            // makes it repeatable.
            new Random(1).NextBytes(megabyte);
            await EchoAsync(client, megabyte, DeliveryType.ReliableOrdered, 3);
            await Eventually.True(() => client.Statistics!.Latency is not null);
            await client.DisconnectAsync();
            Assert.Equal("closed: ClosedByThisPeer", client.Events.Last());
        }
        finally
        {
            // The server does not end by itself, and disposing a Process does not stop it.
            server.Kill();
        }
    }

    /// <summary>Sends the message and waits for its echo. Unreliable messages are sent repeatedly until an echo arrives.</summary>
    private static async Task EchoAsync(UdpTestClient client, byte[] body, DeliveryType delivery, int channel)
    {
        bool HasArrived() => client.Messages.Any(message =>
            message.Delivery == delivery && message.Channel == channel && message.Body.AsSpan().SequenceEqual(body));

        bool isReliable = delivery is DeliveryType.ReliableUnordered or DeliveryType.ReliableOrdered;
        await client.SendAsync(body, delivery, channel);
        await Eventually.True(() =>
        {
            // Reliable messages are sent only once, so that a loss the library fails to repair
            // makes the test fail.
            if (!HasArrived() && !isReliable) _ = client.SendAsync(body, delivery, channel);
            return HasArrived();
        });
    }
}
