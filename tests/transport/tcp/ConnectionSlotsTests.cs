using System.Net;
using Tarnel.Networking;

namespace Tarnel.Tests;

public sealed class ConnectionSlotsTests
{
    /// <param name="maximum">The maximum number of connections.</param>
    /// <param name="perAddress">The maximum number of connections from each address.</param>
    /// <param name="connected">
    /// The connected clients: the number of the address, then "-" for a player or a letter for an unauthenticated client.
    /// </param>
    /// <param name="next">The client that connects next.</param>
    /// <param name="replaced">The clients that may be disconnected for the new client.</param>
    [Theory]
    [InlineData(6, 6, "1- 1- 1a 2a 2b 2c", "3a", "2a 2b 2c")] // full server: the address with the most unauthenticated clients loses one
    [InlineData(3, 3, "1a 2a 3a", "4a", "1a")] // each address has one unauthenticated client: replaces the oldest one
    [InlineData(9, 3, "1- 1- 1a 2a 2b 2c", "2d", "2a 2b 2c")] // the address is full: replaces an unauthenticated client of the same address
    [InlineData(9, 3, "1- 1- 1a 2a 2b 2c", "1b", "1a")]
    public void A_new_client_replaces_an_unauthenticated_client_if_all_slots_are_used(
        int maximum, int perAddress, string connected, string next, string replaced)
    {
        HashSet<string> closed = [];
        for (int run = 0; run < 200; run++)
        {
            var slots = new ConnectionSlots(maximum, perAddress);
            foreach (string name in connected.Split(' ').Append(next))
            {
                var address = new IPAddress([10, 0, 0, (byte)(name[0] - '0')]);
                Assert.NotNull(slots.TryTake(address, isReplaceable: () => name[1] != '-', close: () => closed.Add(name)));
            }
        }
        Assert.Equal(replaced.Split(' '), closed.Order());
    }
}
