using System.Net;

namespace Tarnel.Networking;

/// <summary>
/// Limits the connections to a server, in total and per address. If the limit is reached, a new connection replaces one that can be closed.
/// Therefore, clients that only connect cannot lock out players, not even players with the same address.
/// </summary>
public sealed class ConnectionSlots(int maximum, int maximumPerAddress)
{
    private readonly Dictionary<IPAddress, int> byAddress = [];
    private readonly LinkedList<Slot> taken = [];

    /// <summary>
    /// Reserves a slot for a new connection. Disposing the result frees the slot. Returns null if a limit is reached and none of the
    /// connections to which it applies can be closed.
    /// </summary>
    /// <param name="address">The address of the new client.</param>
    /// <param name="isReplaceable">Whether this connection may be closed to admit another one.</param>
    /// <param name="close">Closes this connection after its slot has been given to another one.</param>
    public IDisposable? TryTake(IPAddress address, Func<bool> isReplaceable, Action close)
    {
        Slot? replaced = null;
        var slot = new Slot(this, address, isReplaceable, close);
        lock (taken)
        {
            bool isAddressFull = byAddress.GetValueOrDefault(address) >= maximumPerAddress;
            if (isAddressFull || taken.Count >= maximum)
            {
                // Closes a connection of the address with the most replaceable ones, so that a client with many idle connections harms only
                // itself. The choice within this address is random: if it were always the oldest, many new clients on slow networks would
                // each lose their connection just before their first message.
                replaced = taken.Where(other => (!isAddressFull || other.Address.Equals(address)) && other.IsReplaceable())
                    .GroupBy(other => other.Address).MaxBy(others => others.Count())?.Shuffle().First();
                if (replaced is null) return null;
                Release(replaced);
            }

            byAddress[address] = byAddress.GetValueOrDefault(address) + 1;
            slot.Entry = taken.AddLast(slot);
        }

        replaced?.Close();
        return slot;
    }

    private void Release(Slot slot)
    {
        lock (taken)
        {
            if (slot.Entry is null) return;

            taken.Remove(slot.Entry);
            slot.Entry = null;
            if (--byAddress[slot.Address] == 0) byAddress.Remove(slot.Address);
        }
    }

    private sealed class Slot(ConnectionSlots slots, IPAddress address, Func<bool> isReplaceable, Action close) : IDisposable
    {
        public IPAddress Address => address;
        public Func<bool> IsReplaceable => isReplaceable;
        public Action Close => close;
        public LinkedListNode<Slot>? Entry { get; set; }

        public void Dispose() => slots.Release(this);
    }
}
