using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ConnectionPlacesTests
{
    [Theory]
    [InlineData(6, 6, "3 late", "2 first")] // when the server is full, that of the address with the most of them
    [InlineData(9, 3, "2 late", "2 first")] // when an address is full, one of its own
    [InlineData(9, 3, "1 late", "1 early")]
    public void A_newcomer_gets_the_oldest_place_that_can_be_spared(int maximum, int perAddress, string newcomer, string spared)
    {
        var places = new ConnectionPlaces(maximum, perAddress);
        List<string> closed = [];
        foreach (string name in (string[])["1 plays", "1 plays", "1 early", "2 first", "2 second", "2 third"]) Enter(name);
        closed.Clear();

        Enter(newcomer);
        Assert.Equal([spared], closed);

        void Enter(string name)
        {
            var address = new IPAddress([10, 0, 0, (byte)(name[0] - '0')]);
            Assert.NotNull(places.TryTake(address, canBeSpared: () => !name.EndsWith("plays"), close: () => closed.Add(name)));
        }
    }
}
