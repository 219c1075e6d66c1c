using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Sent when new missions are due according to the client's clock. Has no effect if they are not due on the server.</summary>
    public static readonly Call<Nothing, Nothing> AvanpostTimerTick = new(nameof(AvanpostTimerTick));

    /// <summary>Pays for replacing the offered outpost missions by new ones.</summary>
    public static readonly Call<Nothing, ForceRefreshMissionsResponse> ForceRefreshMissions = new(nameof(ForceRefreshMissions));

    /// <summary>
    /// Buys an additional mission slot, which stays unlocked, and unlocks one of the current missions. Rejected if this mission is no
    /// longer available.
    /// </summary>
    public static readonly Call<ulong, UnlockMissionSlotResponse> UnlockMissionsSlot = new(nameof(UnlockMissionsSlot));

    /// <summary>
    /// Reserves the mission that the player is viewing, so that a refresh does not remove it. Rejected if it is no longer available.
    /// </summary>
    public static readonly Call<ulong, Nothing> ReserveMission = new(nameof(ReserveMission));

    /// <summary>
    /// Sends heroes on the reserved mission in the first free car. Rejected if no car is free, the slot is locked, the squad is too large
    /// or too weak, or the player has reached the daily limit.
    /// </summary>
    public static readonly Call<AcceptMissionRequest, Nothing> AcceptMission = new(nameof(AcceptMission));

    /// <summary>
    /// Shortens the mission of this car as a reward for watching an advertisement. Rejected while the next advertisement is not available
    /// yet.
    /// </summary>
    public static readonly Call<int, Nothing> ReduceMissionTimerByAds = new(nameof(ReduceMissionTimerByAds));

    /// <summary>
    /// Ends missions and, if requested, collects their rewards. Rejected if the payment is too low for the remaining time, or if the
    /// warehouse is full.
    /// </summary>
    public static readonly Call<CompleteMissionRequest, CompleteMissionsResponse> CompleteMissions = new(nameof(CompleteMissions));

    /// <summary>
    /// Buys the missing warehouse capacity, then ends the missions and collects their rewards. Rejected if the capacity is still too low.
    /// </summary>
    public static readonly Call<CompleteMissionWithExpandInventoryRequest, CompleteMissionWithExpandInventoryResponse>
        CompleteMissionWithExpandInventory = new(nameof(CompleteMissionWithExpandInventory));
}
