using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Requests the resources that the manor's buildings have produced. The client sends this when the next production is due according to
    /// its own clock. Has no effect if it is not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> ManorTimerTick = new(nameof(ManorTimerTick));

    /// <summary>Raises the manor by one level. Rejected at the maximum level.</summary>
    public static readonly Call<Nothing, Nothing> PumpManor = new(nameof(PumpManor));

    /// <summary>Raises the storage of a building by one level. Rejected at the maximum level.</summary>
    public static readonly Call<int, ManorStoragePumpingResponse> UpgradeStorageLevel = new(nameof(UpgradeStorageLevel));

    /// <summary>
    /// Assigns workers to a building. Rejected if there are not enough free workers, or if the building has no room for them.
    /// </summary>
    public static readonly Call<ChangeWorkersCountData, Nothing> AddWorkerIntoBuilding = new(nameof(AddWorkerIntoBuilding));

    /// <summary>Removes workers from a building. Rejected if the building has fewer workers than requested.</summary>
    public static readonly Call<ChangeWorkersCountData, Nothing> RemoveWorkerFromBuilding = new(nameof(RemoveWorkerFromBuilding));

    /// <summary>
    /// Speeds up the production of all buildings for a limited time as a reward for watching an advertisement. Rejected while the next
    /// advertisement is not available yet.
    /// </summary>
    public static readonly Call<Nothing, Nothing> SpeedUpManorByAds = new(nameof(SpeedUpManorByAds));
}
