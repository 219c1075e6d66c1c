using Tarnel.Networking;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Util;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Limits the number of wrong promo codes per minute, so that players cannot guess a valid one. All sessions of a host share it.
/// </summary>
internal sealed class WrongPromocodes
{
    private const int MaxPerPlayer = 5;
    private const int MaxPerAddress = 10 * MaxPerPlayer;

    private readonly RateLimit<long> playerLimit = new(MaxPerPlayer, TimeSpan.FromMinutes(1), TimeProvider.System);
    private readonly RateLimit<string> addressLimit = new(MaxPerAddress, TimeSpan.FromMinutes(1), TimeProvider.System);

    public bool AreTooMany(IDataLayer data) =>
        playerLimit.IsExceededBy(data.Player.Id) || addressLimit.IsExceededBy(ClientSubnet.Of(data.ClientIpAddress));

    public void Add(IDataLayer data)
    {
        playerLimit.TryTake(data.Player.Id);

        // If the address is unknown, only the limit for the player applies.
        if (data.ClientIpAddress != "") addressLimit.TryTake(ClientSubnet.Of(data.ClientIpAddress));
    }
}
