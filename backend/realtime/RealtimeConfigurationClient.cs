using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>The settings of a <see cref="RealtimeClient"/>.</summary>
public class RealtimeConfigurationClient : RealtimeConfiguration
{
    public RealtimeConfigurationClient() => ConnectionTimeout = 5000;

    /// <inheritdoc cref="UdpConfigurationClient.AutoMtuExpand"/>
    public bool AutoExpandMTU { get; set => field = Unlocked(value); } = true;

    /// <inheritdoc cref="UdpConfigurationClient.MtuExpandFrequency"/>
    public int ExpandMTUFrequency { get; set => field = Unlocked(value); } = 2000;

    public int ExpandMTUFailAttempts { get; set => field = Unlocked(value); } = 5;

    /// <summary>
    /// Creates the client's copy of a room. Required. The factory's assembly defines which messages the connection can transmit.
    /// </summary>
    public IClientRoomFactory? RoomFactory { get; set => field = Required(value); }

    /// <summary>The player who joins. Use a token that is valid only for this room, because it is sent unencrypted.</summary>
    public Credentials PlayerCredentials { get; set => field = Unlocked(value); }

    public ConnectionSimulation? ConnectionSimulation { get; set => field = Unlocked(value); }

    internal UdpConfigurationClient BuildPeerConfiguration()
    {
        var peer = new UdpConfigurationClient
        {
            ConnectionSimulation = ConnectionSimulation,
            AutoMtuExpand = AutoExpandMTU,
            MtuExpandMaxFailAttempts = ExpandMTUFailAttempts,
            MtuExpandFrequency = ExpandMTUFrequency,
        };
        FillPeerConfiguration(peer);
        return peer;
    }
}
