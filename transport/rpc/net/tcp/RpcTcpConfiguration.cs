using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Tcp;
using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>RPC settings together with those of the TCP peer beneath, which are explained there and locked at the same moment.</summary>
public abstract class RpcTcpConfiguration<TTcp> : RpcConfiguration where TTcp : TcpConfigurationPeer, new()
{
    public TTcp TcpConfiguration { get; } = new();

    public int SendBufferSize { get => Tcp.SendBufferSize; set => Tcp.SendBufferSize = value; }
    public int ReceiveBufferSize { get => Tcp.ReceiveBufferSize; set => Tcp.ReceiveBufferSize = value; }
    public int MaxMessageSize { get => Tcp.MaxMessageSize; set => Tcp.MaxMessageSize = value; }
    public int MaxSendQueueSize { get => Tcp.MaxSendQueueSize; set => Tcp.MaxSendQueueSize = value; }
    public ILogManager LogManagerNetwork { get => Tcp.LogManager; set => Tcp.LogManager = value; }
    public IMemoryManager MemoryManager { get => Tcp.MemoryManager; set => Tcp.MemoryManager = value; }
    public bool KeepAliveEnabled { get => Tcp.KeepAliveEnabled; set => Tcp.KeepAliveEnabled = value; }
    public int KeepAliveInterval { get => Tcp.KeepAliveInterval; set => Tcp.KeepAliveInterval = value; }
    public int KeepAliveTimeout { get => Tcp.KeepAliveTimeout; set => Tcp.KeepAliveTimeout = value; }
    public bool NoDelay { get => Tcp.NoDelay; set => Tcp.NoDelay = value; }
    public bool ReuseAddress { get => Tcp.ReuseAddress; set => Tcp.ReuseAddress = value; }
    public ConnectionSimulation? ConnectionSimulation { get => Tcp.ConnectionSimulation; set => Tcp.ConnectionSimulation = value; }
    public TimeProvider TimeProvider { get => Tcp.TimeProvider; set => Tcp.TimeProvider = value; }
    public int PollingThreadSleep { get => Tcp.PollingThreadSleep; set => Tcp.PollingThreadSleep = value; }
    public Poller? SharedPoller { get => Tcp.SharedPoller; set => Tcp.SharedPoller = value; }

    private protected TTcp Tcp => TcpConfiguration;

    public override void Lock()
    {
        Tcp.Validate();
        base.Lock();
    }
}
