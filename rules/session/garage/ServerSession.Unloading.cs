using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Unloads cars that are back in town.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.UnloadCar))]
    public void UnloadCar(int index) => Send(Pushes.UnloadCarResult, UnloadCarAndGetResponse(index));

    [RemotingMethod(nameof(Calls.TryUnloadCar))]
    public void TryUnloadCar()
    {
        if (modelPlayer.Map is not { OnMap: false, MapInfo.CurrentCarIndex: int index }) return;

        Car car = modelPlayer.Garage.Cars[index];
        if (car.HasReturned(clock.UtcNow()) && modelPlayer.Inventory.EnoughSpace(car.Trunk.Items.Items)) UnloadCar(index);
    }

    [RemotingMethod(nameof(Calls.UnloadWithExpandInventory))]
    public Msg.CarUnloadWithExpandInventoryResponse UnloadWithExpandInventory(Msg.CarUnloadWithExpandInventoryRequest request)
    {
        // Checks the car before the player pays for more space in the warehouse. If the car cannot be unloaded anyway, he must not pay.
        Car car = GetCarInTown(request.Index, "unload car");

        List<Msg.ExpandInventoryResponse> expansions = UpgradeCapacityInventory(request.UpgradesQuantity, car.Trunk.Items.Items);
        return new(expansions, UnloadCarAndGetResponse(request.Index));
    }

    [RemotingMethod(nameof(Calls.DumpLoot))]
    public void DumpLoot(int carIndex) => GetCarInTown(carIndex, "remove loot for car").Trunk.Items.Clear();

    [RemotingMethod(nameof(Calls.UnloadWithRemoveLoot))]
    public void UnloadWithRemoveLoot(int index)
    {
        Car car = GetCarInTown(index, "remove loot and unload car");
        car.Trunk.Clear();
        modelPlayer.FreeCar(car);
        Send(Pushes.UnloadWithRemoveLootResult, index);
    }

    [RemotingMethod(nameof(Calls.DoubleReward))]
    public void DoubleReward(int carIndex)
    {
        CarTrunk trunk = GetCarInTown(carIndex, "remove loot for car").Trunk;
        AdCooldown placement = modelPlayer.AdCooldowns.GetExpeditionDoubleReward();
        if (trunk.Doubled) throw new InvalidOperationException("Reward is already doubled");
        if (trunk is { Soft: 0, Exp: 0 }) throw new InvalidOperationException("Both Soft and Exp reward are zero");
        if (!placement.IsReady) throw new InvalidOperationException("You try watch more ads in expedition that you can");

        CountAdView(placement);
        trunk.AddSoft(trunk.Soft);
        trunk.AddExp(trunk.Exp);
        trunk.SetDoubled();
        Send(Pushes.DoubleRewardResult, new Msg.DoubleRewardResult(carIndex, trunk.Soft, trunk.Exp, GetAdCooldown(placement)));
    }

    /// <summary>Finds a car that is back from an expedition and can be unloaded. Throws an exception if this is not the case.</summary>
    /// <param name="index">The index of the car in the garage.</param>
    /// <param name="action">The player's action, for the error message.</param>
    private Car GetCarInTown(int index, string action)
    {
        modelPlayer.Battle.RequireNoMapBattle();
        Car car = modelPlayer.Garage.GetCar(index);

        // The state of the car on the map can be the same as that of a car in town. If the player could unload it there, his loot would be
        // safe and his crew healed in the middle of an expedition.
        bool away = !car.HasReturned(clock.UtcNow() + TimerInterval.ClientTolerance) || modelPlayer.Map.Current?.CurrentCarIndex == index;
        if (away) throw new InvalidOperationException($"You try {action} wich not returned");
        return car.IsReserved ? car : throw new InvalidOperationException($"You try {action} wich not reserved");
    }

    /// <summary>
    /// Unloads the car after the first drive if the client has not done so, because the connection was lost or the car was pushed home. The
    /// player cannot do this himself, because the garage is still locked.
    /// </summary>
    private void UnloadCarsOfLockedGarage()
    {
        if (!modelPlayer.Downtown.Buildings[BuildingType.Expedition].Locked || modelPlayer.Map.Current is not null) return;

        foreach ((int index, Car car) in modelPlayer.Garage.Cars.Index())
        {
            if (car.IsReserved && car.HasReturned(clock.UtcNow()) && modelPlayer.Inventory.EnoughSpace(car.Trunk.Items.Items))
                UnloadCarAndGetResponse(index);
        }
    }

    private Msg.CarUnloadResponse UnloadCarAndGetResponse(int index)
    {
        Car car = GetCarInTown(index, "unload car");
        Item[] items = [.. car.Trunk.Items.Items];
        int soft = car.Trunk.Soft;
        int exp = car.Trunk.Exp;
        if (!modelPlayer.Inventory.EnoughSpace(items))
            throw new InvalidOperationException("You dont have enough space in inventory for unload car");

        car.Trunk.Clear();
        ItemsHolder.PutResult received = modelPlayer.Inventory.Put(items);
        if (soft > 0) modelPlayer.Currencies.Add(CurrencyEnum.Soft, soft, out _);
        if (exp > 0) modelPlayer.Currencies.Add(CurrencyEnum.Exp, exp, out _);
        modelPlayer.FreeCar(car);
        return new Msg.CarUnloadResponse(index, ItemsHolderChangeMessageFactory.Create(stuff, received), soft, exp);
    }
}
