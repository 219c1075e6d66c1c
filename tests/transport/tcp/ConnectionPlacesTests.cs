using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ConnectionPlacesTests
{
    [Fact]
    public void A_full_server_takes_the_newcomers_place_from_whoever_holds_most()
    {
        var places = new ConnectionPlaces(maximum: 4, maximumPerAddress: 4);
        List<string> closed = [];
        foreach (string name in (string[])["1 early", "2 first", "2 second", "2 third", "3 late"])
            Assert.NotNull(places.TryTake(new IPAddress([10, 0, 0, (byte)(name[0] - '0')]), () => true, () => closed.Add(name)));

        Assert.Equal(["2 first"], closed);
    }
}
