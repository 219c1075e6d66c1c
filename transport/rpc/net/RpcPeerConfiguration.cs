using Tarnel.Networking;
using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Rpc.Net;

/// <summary>
/// The RPC settings together with the settings of the underlying TCP or UDP client or server, which
/// <see cref="PeerConfiguration"/> documents.
/// </summary>
public abstract class RpcPeerConfiguration<TPeer> : RpcConfiguration where TPeer : PeerConfiguration, new()
{
    public int SendBufferSize { get => Inner.SendBufferSize; set => Inner.SendBufferSize = value; }
    public int ReceiveBufferSize { get => Inner.ReceiveBufferSize; set => Inner.ReceiveBufferSize = value; }
    public int MaxMessageSize { get => Inner.MaxMessageSize; set => Inner.MaxMessageSize = value; }
    public int MaxSendQueueSize { get => Inner.MaxSendQueueSize; set => Inner.MaxSendQueueSize = value; }
    public IMemoryManager MemoryManager { get => Inner.MemoryManager; set => Inner.MemoryManager = value; }
    public int KeepAliveInterval { get => Inner.KeepAliveInterval; set => Inner.KeepAliveInterval = value; }
    public bool ReuseAddress { get => Inner.ReuseAddress; set => Inner.ReuseAddress = value; }
    public ConnectionSimulation? ConnectionSimulation { get => Inner.ConnectionSimulation; set => Inner.ConnectionSimulation = value; }
    public TimeProvider TimeProvider { get => Inner.TimeProvider; set => Inner.TimeProvider = value; }
    public int PollingThreadSleep { get => Inner.PollingThreadSleep; set => Inner.PollingThreadSleep = value; }
    public Poller? SharedPoller { get => Inner.SharedPoller; set => Inner.SharedPoller = value; }

    private protected TPeer Inner { get; } = new();

    public override void Lock()
    {
        Inner.Validate();
        base.Lock();
    }
}
