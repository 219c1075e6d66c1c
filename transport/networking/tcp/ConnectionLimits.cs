using System.Net;

namespace Tarnel.Networking.Tcp;

/// <summary>Counts the places that a server has given out, in all and to each address.</summary>
internal sealed class ConnectionLimits(int maximum, int maximumPerAddress)
{
    private readonly Dictionary<IPAddress, int> byAddress = [];
    private int total;

    public bool TryEnter(IPAddress address)
    {
        lock (byAddress)
        {
            int taken = byAddress.GetValueOrDefault(address);
            if (total >= maximum || taken >= maximumPerAddress) return false;

            total++;
            byAddress[address] = taken + 1;
            return true;
        }
    }

    public void Leave(IPAddress address)
    {
        lock (byAddress)
        {
            total--;
            if (--byAddress[address] == 0) byAddress.Remove(address);
        }
    }
}
