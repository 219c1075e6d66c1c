using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>The client's clock says that a new board of missions is due. Nothing happens if it is not.</summary>
    public static readonly Call<Nothing, Nothing> AvanpostTimerTick = new(nameof(AvanpostTimerTick));

    /// <summary>Pays for a new board.</summary>
    public static readonly Call<Nothing, ForceRefreshMissionsResponse> ForceRefreshMissions = new(nameof(ForceRefreshMissions));

    /// <summary>
    /// Buys one more slot on every board from now on, and opens a mission of the present one with it; refused if that mission is gone.
    /// </summary>
    public static readonly Call<ulong, UnlockMissionSlotResponse> UnlockMissionsSlot = new(nameof(UnlockMissionsSlot));

    /// <summary>Keeps the mission that the player is looking at, whatever happens to the board; refused if it is gone.</summary>
    public static readonly Call<ulong, Nothing> ReserveMission = new(nameof(ReserveMission));

    /// <summary>
    /// Sends heroes on the reserved mission in the first free car; refused without such a car, for a locked slot, a crew too large or too
    /// weak, and after the day's last mission.
    /// </summary>
    public static readonly Call<AcceptMissionRequest, Nothing> AcceptMission = new(nameof(AcceptMission));

    /// <summary>Shortens the mission of the named car for an advertisement; refused while the next one waits.</summary>
    public static readonly Call<int, Nothing> ReduceMissionTimerByAds = new(nameof(ReduceMissionTimerByAds));

    /// <summary>
    /// Ends missions, and takes their rewards if asked to; refused for less than the price of the time left, and without room for the
    /// rewards.
    /// </summary>
    public static readonly Call<CompleteMissionRequest, CompleteMissionsResponse> CompleteMissions = new(nameof(CompleteMissions));

    /// <summary>Does the same and first buys the missing room; refused if that is still too little.</summary>
    public static readonly Call<CompleteMissionWithExpandInventoryRequest, CompleteMissionWithExpandInventoryResponse>
        CompleteMissionWithExpandInventory = new(nameof(CompleteMissionWithExpandInventory));
}
