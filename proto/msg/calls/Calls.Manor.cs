using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>The client's clock says that the buildings have produced. Nothing happens if they have not.</summary>
    public static readonly Call<Nothing, Nothing> ManorTimerTick = new(nameof(ManorTimerTick));

    /// <summary>Raises the barracks by a level; refused at the last.</summary>
    public static readonly Call<Nothing, Nothing> PumpManor = new(nameof(PumpManor));

    /// <summary>Enlarges a building's store; refused at the last level.</summary>
    public static readonly Call<int, ManorStoragePumpingResponse> UpgradeStorageLevel = new(nameof(UpgradeStorageLevel));

    /// <summary>Sends workers to a building; refused if fewer are free, or if it has no room for them.</summary>
    public static readonly Call<ChangeWorkersCountData, Nothing> AddWorkerIntoBuilding = new(nameof(AddWorkerIntoBuilding));

    /// <summary>Takes workers from a building; refused if fewer work there.</summary>
    public static readonly Call<ChangeWorkersCountData, Nothing> RemoveWorkerFromBuilding = new(nameof(RemoveWorkerFromBuilding));

    /// <summary>Lets all buildings work faster for a while for an advertisement; refused while the next one waits.</summary>
    public static readonly Call<Nothing, Nothing> SpeedUpManorByAds = new(nameof(SpeedUpManorByAds));
}
