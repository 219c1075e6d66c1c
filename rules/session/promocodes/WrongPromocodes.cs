using Tarnel.Networking;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Util;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Counts the wrong codes of a minute, so that nobody finds a right one by trying. All sessions of a host share it.</summary>
internal sealed class WrongPromocodes
{
    private const int OfPlayer = 5;
    private const int OfAddress = 10 * OfPlayer;

    private readonly RateLimit<long> ofPlayers = new(OfPlayer, TimeSpan.FromMinutes(1), TimeProvider.System);
    private readonly RateLimit<string> ofAddresses = new(OfAddress, TimeSpan.FromMinutes(1), TimeProvider.System);

    public bool AreTooMany(IDataLayer data) =>
        ofPlayers.IsUsedUpBy(data.Player.Id) || ofAddresses.IsUsedUpBy(ClientSubnet.Of(data.ClientIpAddress));

    public void Add(IDataLayer data)
    {
        ofPlayers.TryTake(data.Player.Id);

        // A host may not know where its players are.
        if (data.ClientIpAddress != "") ofAddresses.TryTake(ClientSubnet.Of(data.ClientIpAddress));
    }
}
