using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Util;
using Tarnel.Util.Pooling;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>The settings that client and server of a realtime connection share. Times are in milliseconds.</summary>
public class RealtimeConfiguration : LockableConfiguration
{
    public RealtimeConfiguration() => SetSynchronizationContext(new OrderedSynchronizationContext());

    /// <inheritdoc cref="UdpConfigurationPeer.LimitMtu"/>
    public int LimitMtu { get; set => field = Unlocked(value); } = int.MaxValue;

    /// <summary>The log of the network connection.</summary>
    public ILogManager LogManagerNetwork { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>The log of the game's rooms and players.</summary>
    public ILogManager LogManagerUser { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>Whether remote methods are called by reflection, for platforms that cannot compile code at run time.</summary>
    public bool AheadOfTimeMode { get; set => field = Unlocked(value); }

    /// <summary>
    /// The time without received data after which the connection counts as lost. It is also the time limit for joining a room.
    /// </summary>
    public int ConnectionTimeout { get; set => field = Unlocked(value); } = 10_000;

    internal int PingInterval { get; set => field = Unlocked(value); } = 1000;

    internal IMemoryManager MemoryManager { get; set => field = Required(value); } = Tarnel.Util.Pooling.MemoryManager.Shared;

    internal TimeProvider Time { get; set => field = Required(value); } = TimeProvider.System;

    internal RemotingObjectSchemeCache RemotingObjectSchemeCache { get; } = new();

    public override void CaptureSynchronizationContext()
    {
        CheckLocked();
        if (SynchronizationContext.Current is null) throw new ArgumentNullException("Synchronization context is null");
        base.CaptureSynchronizationContext();
    }

    internal void Lock() => IsLocked = true;

    /// <summary>Returns one logger for the library and one for the game, both labelled with the player and, if given, the room.</summary>
    internal (ILogger Internal, IUserLogger User) GetPlayerLoggers(string name, long playerId, Guid? roomGuid = null)
    {
        ILogger own = LogManager.GetLogger(name);
        ILogger user = LogManagerUser.GetLogger(name);
        own.Meta["player_id"] = user.Meta["player_id"] = playerId;
        if (roomGuid is { } guid) own.Meta["room_guid"] = user.Meta["room_guid"] = guid.ToString();
        return (own, new UserLogger(user));
    }

    internal void FillPeerConfiguration(UdpConfigurationPeer peer)
    {
        peer.LimitMtu = LimitMtu;
        peer.KeepAliveInterval = PingInterval;
        peer.ConnectionTimeout = ConnectionTimeout;
        peer.LogManager = LogManagerNetwork;
        peer.MemoryManager = MemoryManager;
        peer.TimeProvider = Time;
        peer.SetSynchronizationContext(SynchronizationContext);
        peer.ContextSynchronizationMode = ContextSynchronizationMode;
    }
}
