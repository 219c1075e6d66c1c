using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Ends expeditions. Except after a lost battle, the crew and the loot stay in the car until it is unloaded.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.Recall))]
    public void Recall()
    {
        MapInfo map = GetMapToLeave();
        if (map.PlayerPosition != map.RecallPosition)
        {
            throw new InvalidOperationException(
                $"You try recall, but you not on recall chip! You on x:{map.PlayerPosition.x}  y:{map.PlayerPosition.y}, "
                + $"recall chip on x:{map.RecallPosition.x}  y:{map.RecallPosition.y}");
        }

        Send(Pushes.CarReturned, LeaveWithFuel(map));
    }

    [RemotingMethod(nameof(Calls.EvacuateForPayment))]
    public void EvacuateForPayment()
    {
        MapInfo map = GetMapToLeave();
        wallet.Pay(MapMessagesFactory.GetEvacuationPrice(stuff), "Evacuation", out Wallet.PayResult paid);

        Send(Pushes.EvacuateForPaymentResult, new Msg.EvacuateForPaymentResponse
        {
            SubtractedCurrencies = { MessagesFactory.GetCurrencies(paid.SubtractedCurrencies) },
            SubtractedResources = { MessagesFactory.GetResources(paid.SubtractedResources) },
            InventoryTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, paid.InventoryTakeResult),
            FuelAdded = LeaveWithFuel(map),
            Cooldowns = GetAdCooldown(modelPlayer.AdCooldowns.GetMapForceEvacuation()),
        });
    }

    [RemotingMethod(nameof(Calls.EvacuateForAds))]
    public void EvacuateForAds()
    {
        MapInfo map = GetMapToLeave();
        AdCooldown placement = modelPlayer.AdCooldowns.GetMapForceEvacuation();
        if (!placement.IsReady)
            throw new InvalidOperationException($"EvacuateForAds is not ready yet time left `{placement.GetLongestCooldown().TimeLeft}`");

        CountAdView(placement);
        int fuel = LeaveWithFuel(map);
        Send(
            Pushes.EvacuateForPaymentResult,
            new Msg.EvacuateForPaymentResponse { FuelAdded = fuel, Cooldowns = GetAdCooldown(placement) });
    }

    [RemotingMethod(nameof(Calls.PushCarToDowntown))]
    public void PushCarToDowntown(Msg.PathData pathData)
    {
        MapInfo map = GetMapToLeave();
        Int2[] path = pathData.ToCells();
        map.CheckPathToRecallChip(path);

        DungeonsTable dungeon = stuff.Get<DungeonsTable>().Row(map.Key);
        double milliseconds = Math.Round(dungeon.BaseTravelTime * 60_000.0) + Math.Round(dungeon.MapTileTravelTime * path.Length * 1000.0);
        Car car = modelPlayer.Garage.CarOf(map);
        car.SetState(CarState.Pushing, clock.UtcNow().AddMilliseconds(milliseconds).Ticks);

        LeaveMap();
        RequestCheckpoint(); // after a crash, the player must not find his car on the map again
        Send(Pushes.StartCarPushing, new Msg.CarPushingResponse(map.CurrentCarIndex, car.ReturningTime));
    }

    private MapInfo GetMapToLeave()
    {
        modelPlayer.Battle.RequireNoMapBattle();
        return modelPlayer.Map.GetCurrent();
    }

    /// <summary>
    /// Leaves the map and returns the fuel from the tank to the store. Fuel that does not fit is lost. Returns the amount that was in the
    /// tank.
    /// </summary>
    private int LeaveWithFuel(MapInfo map)
    {
        int fuel = map.CurrentFuel;
        map.CurrentFuel = 0;
        LeaveMap();
        if (fuel > 0) modelPlayer.ResourcesHolder.Add(ResourceEnum.Fuel, fuel);
        return fuel;
    }

    private void LeaveMap()
    {
        ForgetOpponent();

        // This assignment raises an event, which also moves the dead heroes to the hospital.
        modelPlayer.Map.OnMap = false;
        SendHospitalUpdate();
    }
}
