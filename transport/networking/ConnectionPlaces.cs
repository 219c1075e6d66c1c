using System.Net;

namespace Tarnel.Networking;

/// <summary>
/// The connection limit of a server, in all and for each address. When no place is left, a newcomer gets one that can be spared, so that
/// silent sockets keep nobody out, not even behind their own address.
/// </summary>
public sealed class ConnectionPlaces(int maximum, int maximumPerAddress)
{
    private readonly Dictionary<IPAddress, int> byAddress = [];
    private readonly LinkedList<Place> taken = [];

    /// <summary>Null when there is no place; otherwise whoever disposes it leaves it.</summary>
    /// <param name="address">Where the newcomer comes from.</param>
    /// <param name="canBeSpared">Whether another may have his place now.</param>
    /// <param name="close">Ends his connection, whose place is free already.</param>
    public IDisposable? TryTake(IPAddress address, Func<bool> canBeSpared, Action close)
    {
        Place? spared = null;
        var place = new Place(this, address, canBeSpared, close);
        lock (taken)
        {
            bool isAddressFull = byAddress.GetValueOrDefault(address) >= maximumPerAddress;
            if (isAddressFull || taken.Count >= maximum)
            {
                // One of the address with the most of them: it pushes nobody else out. Those who play do not count against a neighbour.
                // Lots are drawn among them. Were it always the oldest, a crowd on distant lines would close each just before it speaks.
                spared = taken.Where(other => (!isAddressFull || other.Address.Equals(address)) && other.CanBeSpared())
                    .GroupBy(other => other.Address).MaxBy(others => others.Count())?.Shuffle().First();
                if (spared is null) return null;
                Leave(spared);
            }

            byAddress[address] = byAddress.GetValueOrDefault(address) + 1;
            place.Entry = taken.AddLast(place);
        }

        spared?.Close();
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

    private sealed class Place(ConnectionPlaces places, IPAddress address, Func<bool> canBeSpared, Action close) : IDisposable
    {
        public IPAddress Address => address;
        public Func<bool> CanBeSpared => canBeSpared;
        public Action Close => close;
        public LinkedListNode<Place>? Entry { get; set; }

        public void Dispose() => places.Leave(this);
    }
}
