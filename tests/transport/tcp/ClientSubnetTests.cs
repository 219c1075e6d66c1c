using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ClientSubnetTests
{
    [Theory]
    [InlineData("10.0.0.7", "10.0.0.7")]
    [InlineData("::ffff:10.0.0.7", "10.0.0.7")] // a server that speaks both sees the old addresses so
    [InlineData("2001:db8:1:2:3:4:5:6", "2001:db8:1:2::")]
    public void One_home_counts_as_one_however_many_addresses_it_has(string address, string subnet)
    {
        Assert.Equal(IPAddress.Parse(subnet), ClientSubnet.Of(new IPEndPoint(IPAddress.Parse(address), 5000)));
        Assert.Equal(subnet, ClientSubnet.Of(address));
    }
}
