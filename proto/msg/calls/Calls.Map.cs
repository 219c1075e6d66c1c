using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Sends a car with up to four heroes to a location; refused if the car or a hero is not free, the location is closed or the fuel too
    /// little.
    /// </summary>
    public static readonly Call<GoOnMapRequest, Nothing> GoOnMap = new(nameof(GoOnMap));

    /// <summary>Tells where the car drives from now on.</summary>
    public static readonly Call<PathData, Nothing> StartMovingOnMap = new(nameof(StartMovingOnMap));

    /// <summary>
    /// Tells how many cells of that path it has driven; refused for more than its fuel lasts, and past a monster or what else blocks the
    /// way.
    /// </summary>
    public static readonly Call<int, Nothing> StopMovingOnMap = new(nameof(StopMovingOnMap));

    /// <summary>Asks what the last battle has left lying.</summary>
    public static readonly Call<Nothing, Nothing> CheckForLoot = new(nameof(CheckForLoot));

    /// <summary>Loads what the player has picked; refused for what does not lie there, and for more than the trunk carries.</summary>
    public static readonly Call<LootSyncRequest, Nothing> LootSync = new(nameof(LootSync));

    /// <summary>Heals the whole crew with one medkit, which is kept when nobody is hurt; refused without one.</summary>
    public static readonly Call<Nothing, Nothing> Recreate = new(nameof(Recreate));

    /// <summary>Distils one chest, from the trunk if it has one; refused for anything that gives no fuel.</summary>
    public static readonly Call<DistillFuelRequest, Nothing> DistillFuel = new(nameof(DistillFuel));

    /// <summary>Distils chests until the tank is full: first those in the trunk, then those in the warehouse.</summary>
    public static readonly Call<Nothing, Nothing> DistillFuelToComplete = new(nameof(DistillFuelToComplete));

    /// <summary>Goes home from the recall chip, at once and for free; refused anywhere else, and in a battle.</summary>
    public static readonly Call<Nothing, Nothing> Recall = new(nameof(Recall));

    /// <summary>Goes home from anywhere for its price; refused in a battle.</summary>
    public static readonly Call<Nothing, Nothing> EvacuateForPayment = new(nameof(EvacuateForPayment));

    /// <summary>Goes home from anywhere for an advertisement; refused in a battle, and while the next one waits.</summary>
    public static readonly Call<Nothing, Nothing> EvacuateForAds = new(nameof(EvacuateForAds));

    /// <summary>
    /// Goes home on foot, which takes its time by the length of the path; refused in a battle, and if the path does not end at the recall
    /// chip.
    /// </summary>
    public static readonly Call<PathData, Nothing> PushCarToDowntown = new(nameof(PushCarToDowntown));
}
