/*
 * Builds a connected client and server in its constructor, so that a test can start with an open
 * connection. Sent datagrams stay in the network's record, from which Conversation and
 * SentByClient select by sender and type.
 */
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Tests;

/// <summary>Connects a client to an echo server on a simulated network.</summary>
internal sealed class UdpPair
{
    public UdpPair(
        Action<UdpConfigurationClient>? configureClient = null, Action<UdpConfigurationServer>? configureServer = null,
        Action<SimulatedNetwork>? configureNetwork = null)
    {
        // Comes first, so that its delays already apply to the handshake.
        configureNetwork?.Invoke(Network);
        Server = UdpEchoServer.Listening(Network.Connect + configureServer);
        Client = UdpTestClient.Started(Network.Connect + configureClient);
        Opening = Client.ConnectAsync(Server.LocalEndpoint!);
        // The order matters: ServerConnection throws while the server has no connection, so it is
        // read only once the client is connected.
        Network.RunUntil(() => Client.Connection?.Connected == true && ServerConnection.Connected);
    }

    public SimulatedNetwork Network { get; } = new();
    public UdpEchoServer Server { get; }
    public UdpTestClient Client { get; }
    public Task Opening { get; }
    public UdpConnection ServerConnection => Server.Connections.Values.Single();

    public IEnumerable<(string Sender, string Datagram)> Conversation => Network.Sent.Select(sent =>
        (sent.From.Equals(Server.LocalEndpoint) ? "server" : "client", Convert.ToHexStringLower(sent.Datagram)));

    public List<byte[]> SentByClient(MessageType type) =>
    [
        .. from sent in Network.Sent
           where !sent.From.Equals(Server.LocalEndpoint) && sent.Datagram[1] >> 4 == (int)type
           select sent.Datagram,
    ];
}
