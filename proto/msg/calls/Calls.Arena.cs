using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Pays the entry and begins a battle; refused during another, for other than four heroes at home, and if their power differs from the
    /// server's.
    /// </summary>
    public static readonly Call<StartPvpRequest, StartPvpResponse> StartPvp = new(nameof(StartPvp));

    /// <summary>Ends an arena battle; refused while it goes on, and if the server's copy ended otherwise.</summary>
    public static readonly Call<bool, Nothing> ArenaBattleEnd = new(nameof(ArenaBattleEnd));

    /// <summary>The client's clock says that a new day of the arena has begun. Nothing happens if it has not.</summary>
    public static readonly Call<Nothing, Nothing> DailyRewardArenaTimerTick = new(nameof(DailyRewardArenaTimerTick));

    /// <summary>The client's clock says that a season is over. Nothing happens if it is not.</summary>
    public static readonly Call<Nothing, Nothing> SeasonTimerTick = new(nameof(SeasonTimerTick));

    /// <summary>The client's clock says that tickets are due. Nothing happens if none are.</summary>
    public static readonly Call<Nothing, Nothing> UpdatePvPEnergy = new(nameof(UpdatePvPEnergy));

    /// <summary>Buys a whole bar of tickets for gems.</summary>
    public static readonly Call<Nothing, Nothing> PurchasePvPEnergy = new(nameof(PurchasePvPEnergy));

    /// <summary>Gives tickets for an advertisement; refused while the next one waits.</summary>
    public static readonly Call<Nothing, AdCooldownResponse> GetArenaTicketsForAds = new(nameof(GetArenaTicketsForAds));

    /// <summary>Asks for the first page of a ranking; refused for the player's own one while he is still being calibrated.</summary>
    public static readonly Call<int, Nothing> UpdateLeadearboard = new(nameof(UpdateLeadearboard));

    /// <summary>Asks for a neighbouring page; refused if asked too often, and in a league whose ranking has one page only.</summary>
    public static readonly Call<LeaderboardShowNextRequest, Nothing> ShowNext = new(nameof(ShowNext));

    /// <summary>Keeps the offer that the player is looking at through every renewal; refused if it is not on sale.</summary>
    public static readonly Call<ReserveArenaShopOfferRequest, Nothing> ReserveArenaShopOffer = new(nameof(ReserveArenaShopOffer));

    /// <summary>Buys an arena offer; refused if that many are not on sale, its condition is not met or the goods find no room.</summary>
    public static readonly Call<PurchaseArenaShopOfferRequest, PurchaseArenaShopOfferResponse>
        PurchaseArenaShopOffer = new(nameof(PurchaseArenaShopOffer));

    /// <summary>The client's clock says that new goods are due. Nothing happens if they are not.</summary>
    public static readonly Call<Nothing, Nothing> ArenaShopRefreshTimerTick = new(nameof(ArenaShopRefreshTimerTick));

    /// <summary>Pays for new goods in the arena's shop.</summary>
    public static readonly Call<RefreshShopManuallyRequest, RefreshArenaShopManuallyResponse>
        ArenaShopManualRefresh = new(nameof(ArenaShopManualRefresh));
}
