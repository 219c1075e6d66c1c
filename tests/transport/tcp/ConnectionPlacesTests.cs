using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ConnectionPlacesTests
{
    [Theory]
    [InlineData(4, 4, "3 late", "2 first")] // when the server is full, that of whoever holds most
    [InlineData(9, 3, "2 late", "2 first")] // when an address is full, one of its own
    [InlineData(9, 1, "1 late", "1 early")]
    public void A_newcomer_gets_the_oldest_place_that_can_be_spared(int maximum, int perAddress, string newcomer, string spared)
    {
        var places = new ConnectionPlaces(maximum, perAddress);
        List<string> closed = [];
        foreach (string name in (string[])["1 early", "2 first", "2 second", "2 third"]) Enter(name);
        closed.Clear();

        Enter(newcomer);
        Assert.Equal([spared], closed);

        void Enter(string name) =>
            Assert.NotNull(places.TryTake(new IPAddress([10, 0, 0, (byte)(name[0] - '0')]), () => true, () => closed.Add(name)));
    }
}
