using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ClientSubnetTests
{
    [Theory]
    [InlineData("10.0.0.7", "10.0.0.7")]
    [InlineData("::ffff:10.0.0.7", "10.0.0.7")] // the form in which a server for IPv4 and IPv6 gets an IPv4 address
    [InlineData("2001:db8:1:2:3:4:5:6", "2001:db8:1:2::")]
    public void All_IPv6_addresses_of_one_home_network_count_as_one_client(string address, string subnet)
    {
        Assert.Equal(IPAddress.Parse(subnet), ClientSubnet.Of(new IPEndPoint(IPAddress.Parse(address), 5000)));
        Assert.Equal(subnet, ClientSubnet.Of(address));
    }
}
