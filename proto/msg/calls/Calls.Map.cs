using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Sends a car with up to four heroes to a location. Rejected if the player is already on an expedition, the car or a hero is not
    /// available, the location is locked, or the fuel is too low.
    /// </summary>
    public static readonly Call<GoOnMapRequest, Nothing> GoOnMap = new(nameof(GoOnMap));

    /// <summary>Reports the path along which the car starts to drive.</summary>
    public static readonly Call<PathData, Nothing> StartMovingOnMap = new(nameof(StartMovingOnMap));

    /// <summary>
    /// Reports that the car has stopped, with the number of cells that it has driven on its path. Rejected if the fuel is too low, or if a
    /// monster or an obstacle blocks the path.
    /// </summary>
    public static readonly Call<int, Nothing> StopMovingOnMap = new(nameof(StopMovingOnMap));

    /// <summary>Requests the loot of the last battle.</summary>
    public static readonly Call<Nothing, Nothing> CheckForLoot = new(nameof(CheckForLoot));

    /// <summary>Loads the selected loot into the car. Rejected if the loot does not exist or exceeds the trunk's capacity.</summary>
    public static readonly Call<LootSyncRequest, Nothing> LootSync = new(nameof(LootSync));

    /// <summary>
    /// Heals all heroes in the car with one medkit. If no hero is injured, the medkit is kept. Rejected if the player has no medkit.
    /// </summary>
    public static readonly Call<Nothing, Nothing> Recreate = new(nameof(Recreate));

    /// <summary>
    /// Converts one chest to fuel. Takes it from the trunk or, if the trunk contains none, from the warehouse. Rejected for items that
    /// give no fuel.
    /// </summary>
    public static readonly Call<DistillFuelRequest, Nothing> DistillFuel = new(nameof(DistillFuel));

    /// <summary>Converts chests to fuel until the tank is full, first from the trunk, then from the warehouse.</summary>
    public static readonly Call<Nothing, Nothing> DistillFuelToComplete = new(nameof(DistillFuelToComplete));

    /// <summary>
    /// Returns the car from the recall point to the town, immediately and for free. Rejected if the car is in another cell, and in a
    /// battle.
    /// </summary>
    public static readonly Call<Nothing, Nothing> Recall = new(nameof(Recall));

    /// <summary>Pays for the car's immediate return from any cell to the town. Rejected in a battle.</summary>
    public static readonly Call<Nothing, Nothing> EvacuateForPayment = new(nameof(EvacuateForPayment));

    /// <summary>
    /// Returns the car from any cell to the town as a reward for watching an advertisement. Rejected in a battle, and while the next
    /// advertisement is not available yet.
    /// </summary>
    public static readonly Call<Nothing, Nothing> EvacuateForAds = new(nameof(EvacuateForAds));

    /// <summary>
    /// Starts pushing the car back to town without fuel. The duration depends on the length of the path. Rejected in a battle, or if the
    /// path leads through a wall or does not end at the recall point. Monsters do not block it.
    /// </summary>
    public static readonly Call<PathData, Nothing> PushCarToDowntown = new(nameof(PushCarToDowntown));
}
