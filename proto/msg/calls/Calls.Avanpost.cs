using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Requests the next regular missions of the outpost. The client sends this when they are due according to its own clock. Has no effect
    /// if they are not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> AvanpostTimerTick = new(nameof(AvanpostTimerTick));

    /// <summary>Replaces the offered outpost missions by new ones, for which the player pays.</summary>
    public static readonly Call<Nothing, ForceRefreshMissionsResponse> ForceRefreshMissions = new(nameof(ForceRefreshMissions));

    /// <summary>
    /// Buys an additional mission slot at the outpost and unlocks the mission with the given ID. The slot stays unlocked for later
    /// missions. Rejected if the mission is no longer available.
    /// </summary>
    public static readonly Call<ulong, UnlockMissionSlotResponse> UnlockMissionsSlot = new(nameof(UnlockMissionsSlot));

    /// <summary>
    /// Reserves the mission that the player is viewing, so that a refresh does not remove it. Rejected if it is no longer available.
    /// </summary>
    public static readonly Call<ulong, Nothing> ReserveMission = new(nameof(ReserveMission));

    /// <summary>
    /// Sends heroes on the reserved mission in the first free car. Rejected if no car is free, a hero is not available, the mission slot is
    /// locked, the squad is too large or too weak, or the player has reached the daily limit of missions.
    /// </summary>
    public static readonly Call<AcceptMissionRequest, Nothing> AcceptMission = new(nameof(AcceptMission));

    /// <summary>
    /// Shortens the outpost mission of the car with this index as a reward for watching an advertisement. Rejected while the next
    /// advertisement is not available yet.
    /// </summary>
    public static readonly Call<int, Nothing> ReduceMissionTimerByAds = new(nameof(ReduceMissionTimerByAds));

    /// <summary>
    /// Ends outpost missions for free, in exchange for gems or as a reward for watching an advertisement. If requested, also collects their
    /// rewards. Rejected if the remaining time is too long for this or for the offered gems, if the next advertisement is not available
    /// yet, or if the warehouse is full.
    /// </summary>
    public static readonly Call<CompleteMissionRequest, CompleteMissionsResponse> CompleteMissions = new(nameof(CompleteMissions));

    /// <summary>
    /// Buys the missing warehouse capacity, then ends outpost missions and collects their rewards. Rejected if the warehouse is still too
    /// small, and otherwise for the same reasons as <see cref="CompleteMissions"/>.
    /// </summary>
    public static readonly Call<CompleteMissionWithExpandInventoryRequest, CompleteMissionWithExpandInventoryResponse>
        CompleteMissionWithExpandInventory = new(nameof(CompleteMissionWithExpandInventory));
}
