using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Pays the entry fee and starts an arena battle. Rejected during another battle, if there are not exactly four heroes, if one of them
    /// is on the current expedition or in the hospital, or if client and server calculate a different power for them.
    /// </summary>
    public static readonly Call<StartPvpRequest, StartPvpResponse> StartPvp = new(nameof(StartPvp));

    /// <summary>Ends an arena battle. Rejected if the battle is not over on the server or has a different winner there.</summary>
    public static readonly Call<bool, Nothing> ArenaBattleEnd = new(nameof(ArenaBattleEnd));

    /// <summary>
    /// Resets the player's daily arena wins. The client sends this when a new day begins according to its own clock. Has no effect if the
    /// day has not begun on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> DailyRewardArenaTimerTick = new(nameof(DailyRewardArenaTimerTick));

    /// <summary>
    /// Starts the next arena season. The client sends this when the current season ends according to its own clock. Has no effect if the
    /// season has not ended on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> SeasonTimerTick = new(nameof(SeasonTimerTick));

    /// <summary>
    /// Requests the arena tickets that players get at regular intervals. The client sends this when new tickets are due according to its
    /// own clock. Has no effect if they are not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> UpdatePvPEnergy = new(nameof(UpdatePvPEnergy));

    /// <summary>Buys a full set of arena tickets in exchange for gems.</summary>
    public static readonly Call<Nothing, Nothing> PurchasePvPEnergy = new(nameof(PurchasePvPEnergy));

    /// <summary>
    /// Gives arena tickets as a reward for watching an advertisement. Rejected while the next advertisement is not available yet.
    /// </summary>
    public static readonly Call<Nothing, AdCooldownResponse> GetArenaTicketsForAds = new(nameof(GetArenaTicketsForAds));

    /// <summary>
    /// Requests a leaderboard: its first page or, in the player's own super league, the page that contains the player. The leaderboard of
    /// all players also starts the next season if the current one has ended. Rejected if requested too often, and for the player's own
    /// league during his placement matches.
    /// </summary>
    public static readonly Call<int, Nothing> UpdateLeadearboard = new(nameof(UpdateLeadearboard));

    /// <summary>
    /// Requests the next or previous page of a leaderboard. Rejected if requested too often, and for the player's own league unless it is a
    /// super league.
    /// </summary>
    public static readonly Call<LeaderboardShowNextRequest, Nothing> ShowNext = new(nameof(ShowNext));

    /// <summary>
    /// Reserves the offer that the player is viewing, so that a refresh of the shop does not remove it. Rejected if it is not on sale.
    /// </summary>
    public static readonly Call<ReserveArenaShopOfferRequest, Nothing> ReserveArenaShopOffer = new(nameof(ReserveArenaShopOffer));

    /// <summary>
    /// Buys an offer in the arena's shop. Rejected if the shop has less than the requested quantity, or if the offer's requirements are not
    /// met.
    /// </summary>
    public static readonly Call<PurchaseArenaShopOfferRequest, PurchaseArenaShopOfferResponse>
        PurchaseArenaShopOffer = new(nameof(PurchaseArenaShopOffer));

    /// <summary>
    /// Requests the next regular offers of the arena's shop. The client sends this when they are due according to its own clock. The shop
    /// does not change if they are not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> ArenaShopRefreshTimerTick = new(nameof(ArenaShopRefreshTimerTick));

    /// <summary>Replaces the offers in the arena's shop by new ones, for which the player pays.</summary>
    public static readonly Call<RefreshShopManuallyRequest, RefreshArenaShopManuallyResponse>
        ArenaShopManualRefresh = new(nameof(ArenaShopManualRefresh));
}
