using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Buys a car. Rejected if its name has more than 50 characters.</summary>
    public static readonly Call<string, BuyNewCarResponse> BuyCar = new(nameof(BuyCar));

    /// <summary>Renames a car in exchange for a payment. Rejected if the name has more than 50 characters.</summary>
    public static readonly Call<RenameCarData, RenameCarResponse> RenameCar = new(nameof(RenameCar));

    /// <summary>
    /// Pays for the immediate return of a car that is being pushed home. Rejected for any other car, if the payment is too low for the
    /// remaining time, and during a battle on the map.
    /// </summary>
    public static readonly Call<ForceReturnCarMessage, ForceReturnCarResponse> ForceReturnCar = new(nameof(ForceReturnCar));

    /// <summary>
    /// Gives fuel as a reward for watching an advertisement, up to one full tank. If the next advertisement is not available yet, the
    /// response contains no fuel.
    /// </summary>
    public static readonly Call<Nothing, Nothing> AddFuelForAds = new(nameof(AddFuelForAds));

    /// <summary>Buys fuel in exchange for gems. Rejected if the payment is too low for the requested amount.</summary>
    public static readonly Call<AddFuelForHardRequest, AddFuelForHardResponse> AddFuelForHard = new(nameof(AddFuelForHard));

    /// <summary>
    /// Moves a car's load to the warehouse and makes its heroes available. Rejected if the car is away or already unloaded, during a battle
    /// on the map, or if the warehouse is full.
    /// </summary>
    public static readonly Call<int, Nothing> UnloadCar = new(nameof(UnloadCar));

    /// <summary>
    /// Unloads the car of the last expedition. Has no effect if the car has not returned or the warehouse is full. Rejected if the car is
    /// already unloaded. The client sends this when the player returns to town and the window with the loot is not necessary.
    /// </summary>
    public static readonly Call<Nothing, Nothing> TryUnloadCar = new(nameof(TryUnloadCar));

    /// <summary>
    /// Buys the missing warehouse capacity and then unloads the car. Rejected if the car is away or already unloaded, during a battle on
    /// the map, or if the warehouse is still too small.
    /// </summary>
    public static readonly Call<CarUnloadWithExpandInventoryRequest, CarUnloadWithExpandInventoryResponse>
        UnloadWithExpandInventory = new(nameof(UnloadWithExpandInventory));

    /// <summary>
    /// Deletes the items in a car's trunk, but keeps its currencies and heroes for unloading. Rejected if the car is away or already
    /// unloaded, and during a battle on the map.
    /// </summary>
    public static readonly Call<int, Nothing> DumpLoot = new(nameof(DumpLoot));

    /// <summary>
    /// Deletes the whole load of a car and makes its heroes available. Rejected if the car is away or already unloaded, and during a battle
    /// on the map.
    /// </summary>
    public static readonly Call<int, Nothing> UnloadWithRemoveLoot = new(nameof(UnloadWithRemoveLoot));

    /// <summary>
    /// Doubles the currencies in a car's trunk as a reward for watching an advertisement. This is possible once for each expedition.
    /// Rejected if the car is away or already unloaded, during a battle on the map, while the next advertisement is not available yet, or
    /// if the trunk contains no currencies.
    /// </summary>
    public static readonly Call<int, Nothing> DoubleReward = new(nameof(DoubleReward));
}
