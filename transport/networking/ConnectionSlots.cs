using System.Net;

namespace Tarnel.Networking;

/// <summary>
/// Limits the connections to a server, in total and per address. If the limit is reached, a new connection replaces one that can be closed.
/// Therefore, idle connections cannot lock out players, not even players with the same address.
/// </summary>
public sealed class ConnectionSlots(int maximum, int maximumPerAddress)
{
    private readonly Dictionary<IPAddress, int> byAddress = [];
    private readonly LinkedList<Place> taken = [];

    /// <summary>
    /// Reserves a place for a new connection, which is free again when the result is disposed. Returns null if the limit is reached and no
    /// connection can be closed.
    /// </summary>
    /// <param name="address">The address of the new client.</param>
    /// <param name="isReplaceable">Whether this connection may be closed to admit another one.</param>
    /// <param name="close">Closes this connection after its place has been given to another one.</param>
    public IDisposable? TryTake(IPAddress address, Func<bool> isReplaceable, Action close)
    {
        Place? replaced = null;
        var place = new Place(this, address, isReplaceable, close);
        lock (taken)
        {
            bool isAddressFull = byAddress.GetValueOrDefault(address) >= maximumPerAddress;
            if (isAddressFull || taken.Count >= maximum)
            {
                // Closes a connection of the address with the most replaceable ones, so that a client with many idle connections harms only
                // itself. The choice is random: if it were always the oldest, many new clients on slow networks would each lose their
                // connection just before their first message.
                replaced = taken.Where(other => (!isAddressFull || other.Address.Equals(address)) && other.IsReplaceable())
                    .GroupBy(other => other.Address).MaxBy(others => others.Count())?.Shuffle().First();
                if (replaced is null) return null;
                Leave(replaced);
            }

            byAddress[address] = byAddress.GetValueOrDefault(address) + 1;
            place.Entry = taken.AddLast(place);
        }

        replaced?.Close();
        return place;
    }

    private void Leave(Place place)
    {
        lock (taken)
        {
            if (place.Entry is null) return;

            taken.Remove(place.Entry);
            place.Entry = null;
            if (--byAddress[place.Address] == 0) byAddress.Remove(place.Address);
        }
    }

    private sealed class Place(ConnectionSlots places, IPAddress address, Func<bool> isReplaceable, Action close) : IDisposable
    {
        public IPAddress Address => address;
        public Func<bool> IsReplaceable => isReplaceable;
        public Action Close => close;
        public LinkedListNode<Place>? Entry { get; set; }

        public void Dispose() => places.Leave(this);
    }
}
