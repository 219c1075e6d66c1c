using Tarnel.Logging;
using Tarnel.Networking.Tcp;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>The settings that RPC clients and servers over TCP share.</summary>
public abstract class RpcTcpConfiguration<TTcp> : RpcPeerConfiguration<TTcp> where TTcp : TcpConfigurationPeer, new()
{
    public TTcp TcpConfiguration => Inner;

    public ILogManager LogManagerNetwork { get => Inner.LogManager; set => Inner.LogManager = value; }
    public bool KeepAliveEnabled { get => Inner.KeepAliveEnabled; set => Inner.KeepAliveEnabled = value; }
    public int KeepAliveTimeout { get => Inner.KeepAliveTimeout; set => Inner.KeepAliveTimeout = value; }
    public bool NoDelay { get => Inner.NoDelay; set => Inner.NoDelay = value; }
}
