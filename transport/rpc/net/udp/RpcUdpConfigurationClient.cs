using Tarnel.Networking.Udp;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>The settings of an <see cref="RpcUdpClient"/>.</summary>
public class RpcUdpConfigurationClient : RpcUdpConfiguration<UdpConfigurationClient>
{
    public bool AutoMtuExpand { get => Inner.AutoMtuExpand; set => Inner.AutoMtuExpand = value; }
    public int MtuExpandMaxFailAttempts { get => Inner.MtuExpandMaxFailAttempts; set => Inner.MtuExpandMaxFailAttempts = value; }
    public int MtuExpandFrequency { get => Inner.MtuExpandFrequency; set => Inner.MtuExpandFrequency = value; }
}
