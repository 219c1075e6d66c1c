using Tarnel.Networking;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Util;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Limits the number of wrong promo codes per minute, so that players cannot guess a valid one. All sessions of a host share it.
/// </summary>
internal sealed class WrongPromocodes
{
    private const int OfPlayer = 5;
    private const int OfAddress = 10 * OfPlayer;

    private readonly RateLimit<long> ofPlayers = new(OfPlayer, TimeSpan.FromMinutes(1), TimeProvider.System);
    private readonly RateLimit<string> ofAddresses = new(OfAddress, TimeSpan.FromMinutes(1), TimeProvider.System);

    public bool AreTooMany(IDataLayer data) =>
        ofPlayers.IsExceededBy(data.Player.Id) || ofAddresses.IsExceededBy(ClientSubnet.Of(data.ClientIpAddress));

    public void Add(IDataLayer data)
    {
        ofPlayers.TryTake(data.Player.Id);

        // The host may not know the address of a player.
        if (data.ClientIpAddress != "") ofAddresses.TryTake(ClientSubnet.Of(data.ClientIpAddress));
    }
}
