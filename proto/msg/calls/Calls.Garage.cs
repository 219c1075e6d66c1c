using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Buys one more car; refused for a name of more than 50 letters.</summary>
    public static readonly Call<string, BuyNewCarResponse> BuyCar = new(nameof(BuyCar));

    /// <summary>Renames a car for its price; refused for a name of more than 50 letters.</summary>
    public static readonly Call<RenameCarData, RenameCarResponse> RenameCar = new(nameof(RenameCar));

    /// <summary>
    /// Brings a car that is being pushed home at once; refused if it is not, and for less than the price of the way left.
    /// </summary>
    public static readonly Call<ForceReturnCarMessage, ForceReturnCarResponse> ForceReturnCar = new(nameof(ForceReturnCar));

    /// <summary>
    /// Tops the player's fuel up to one full tank for an advertisement. While the next one waits, the answer brings none.
    /// </summary>
    public static readonly Call<Nothing, Nothing> AddFuelForAds = new(nameof(AddFuelForAds));

    /// <summary>Buys fuel for gems; refused if they are too few for so much.</summary>
    public static readonly Call<AddFuelForHardRequest, AddFuelForHardResponse> AddFuelForHard = new(nameof(AddFuelForHard));

    /// <summary>Takes a car's load into the warehouse and its crew home; refused while it is away, and without room for the load.</summary>
    public static readonly Call<int, Nothing> UnloadCar = new(nameof(UnloadCar));

    /// <summary>Unloads the car of the last expedition if it can be. The client asks this by itself on coming home.</summary>
    public static readonly Call<Nothing, Nothing> TryUnloadCar = new(nameof(TryUnloadCar));

    /// <summary>Unloads a car and first buys the missing room; refused if that is still too little.</summary>
    public static readonly Call<CarUnloadWithExpandInventoryRequest, CarUnloadWithExpandInventoryResponse>
        UnloadWithExpandInventory = new(nameof(UnloadWithExpandInventory));

    /// <summary>
    /// Throws a trunk's items away, while its currencies and the crew still wait to be unloaded; refused while the car is away.
    /// </summary>
    public static readonly Call<int, Nothing> DumpLoot = new(nameof(DumpLoot));

    /// <summary>Frees a car and throws all of its load away; refused while it is away.</summary>
    public static readonly Call<int, Nothing> UnloadWithRemoveLoot = new(nameof(UnloadWithRemoveLoot));

    /// <summary>Doubles the currencies in a trunk for an advertisement, once a trip; refused if there are none.</summary>
    public static readonly Call<int, Nothing> DoubleReward = new(nameof(DoubleReward));
}
