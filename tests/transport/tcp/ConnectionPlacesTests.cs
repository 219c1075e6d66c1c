using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ConnectionPlacesTests
{
    /// <param name="maximum">Of places in all.</param>
    /// <param name="perAddress">Of places for each.</param>
    /// <param name="crowd">Who is there: the number of his address, and a letter or, if he plays, a dash.</param>
    /// <param name="newcomer">Who comes then.</param>
    /// <param name="spared">All who may have to go.</param>
    [Theory]
    [InlineData(6, 6, "1- 1- 1a 2a 2b 2c", "3a", "2a 2b 2c")] // when the server is full, one of the address with the most of them
    [InlineData(3, 3, "1a 2a 3a", "4a", "1a")] // the first of those who knock from everywhere
    [InlineData(9, 3, "1- 1- 1a 2a 2b 2c", "2d", "2a 2b 2c")] // when an address is full, one of its own
    [InlineData(9, 3, "1- 1- 1a 2a 2b 2c", "1b", "1a")]
    public void A_newcomer_gets_any_place_that_can_be_spared(int maximum, int perAddress, string crowd, string newcomer, string spared)
    {
        HashSet<string> closed = [];
        for (int trial = 0; trial < 200; trial++)
        {
            var places = new ConnectionPlaces(maximum, perAddress);
            foreach (string name in crowd.Split(' ').Append(newcomer))
            {
                var address = new IPAddress([10, 0, 0, (byte)(name[0] - '0')]);
                Assert.NotNull(places.TryTake(address, canBeSpared: () => name[1] != '-', close: () => closed.Add(name)));
            }
        }
        Assert.Equal(spared.Split(' '), closed.Order());
    }
}
