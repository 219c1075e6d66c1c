using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Heals the crew with medkits and refuels the car during an expedition.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.Recreate))]
    public void Recreate()
    {
        const string Medkit = MapMessagesFactory.RecreateRequiredItemKey;
        MapInfo map = modelPlayer.Map.GetLast();
        Car car = modelPlayer.Garage.CarOf(map);
        Heroes crew = car.ReservedHeroes;
        bool isAtHome = modelPlayer.Inventory.Contains(Medkit, 1);
        if (!isAtHome && !car.Trunk.Contains(Medkit, 1))
            throw new InvalidOperationException($"There is no required {Medkit} item in inventory");

        // Stays null if the medkit comes from the trunk, or if all heroes are healthy, because no medkit is used then.
        ItemsHolder.TakeResult? taken = null;
        if (crew.Any(hero => hero.Health < hero.MaxHealth))
        {
            if (isAtHome)
            {
                modelPlayer.Inventory.Take(Medkit, 1, out taken);
            }
            else
            {
                car.Trunk.Take(Medkit, 1);
                SendTrunk(map); // the response does not contain the changes of the trunk
            }
        }

        foreach (Hero hero in crew)
            hero.Health = Math.Min(hero.Health + hero.MaxHealth * stuff.GlobalVariables.Location.CampHeal, hero.MaxHealth);

        Send(Pushes.RecreateResult, new Msg.RecreateResponse(
            crew.ToDictionary(hero => hero.Id, Msg.DecimalValue (hero) => hero.Health),
            ItemsHolderChangeMessageFactory.Create(stuff, taken)));
    }

    [RemotingMethod(nameof(Calls.DistillFuel))]
    public void DistillFuel(Msg.DistillFuelRequest request)
    {
        MapInfo map = modelPlayer.Map.GetLast();
        string key = request.SourceItemKey;
        CarTrunk trunk = modelPlayer.Garage.CarOf(map).Trunk;
        if (stuff.Get<ChestContent>().WithKey(key) is not [{ DropKey: nameof(ResourceEnum.Fuel) }])
            throw new ArgumentException($"Distillation chest item with key {key} is not supported");
        float fuel = GetFuelYield(key);

        var response = new Msg.DistillFuelResponse { CarIndex = map.CurrentCarIndex };
        if (trunk.Contains(key, 1))
        {
            trunk.Take(key, 1, out ItemsHolder.TakeResult taken);
            response.CarTrunkTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, taken);
        }
        else
        {
            modelPlayer.Inventory.Take(key, 1, out ItemsHolder.TakeResult taken);
            response.WarehouseTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, taken);
        }

        response.FuelAdded = Refuel(map, fuel);
        Send(Pushes.DistillFuelResult, response);
    }

    [RemotingMethod(nameof(Calls.DistillFuelToComplete))]
    public void DistillFuelToComplete()
    {
        MapInfo map = modelPlayer.Map.GetLast();
        int fromTrunk = FillTankFrom(modelPlayer.Garage.CarOf(map).Trunk.Items, map, out ItemsHolder.TakeResult trunkChange);
        int fromWarehouse = FillTankFrom(modelPlayer.Inventory.GeneralInventory, map, out ItemsHolder.TakeResult warehouseChange);

        Send(Pushes.DistillFuelToCompleteResult, new Msg.DistillFuelToCompleteResponse
        {
            FuelAdded = fromTrunk + fromWarehouse,
            WarehouseTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, warehouseChange),
            CarTrunkTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, trunkChange),
            CarIndex = map.CurrentCarIndex,
        });
    }

    /// <summary>Converts items that contain fuel, in the order in which the collection contains them, until the tank is full.</summary>
    private int FillTankFrom(ItemsHolder holder, MapInfo map, out ItemsHolder.TakeResult taken)
    {
        taken = new ItemsHolder.TakeResult();
        float distilled = 0;
        foreach (string key in holder.Items.Select(item => item.Key).Intersect(FuelSalvage.Keys).ToArray())
        {
            int used = 0;
            for (int held = holder.Peek(key); used < held && distilled < RoomInTank(map); used++)
                distilled += GetFuelYield(key);
            if (used == 0) continue;

            holder.Take(key, used, out ItemsHolder.TakeResult change);
            taken.Add(change);
        }

        return Refuel(map, distilled);
    }

    private float GetFuelYield(string chestKey) =>
        ProcessDrop(stuff.Get<ChestContent>().WithKey(chestKey), quantity: 1)
            .Resources.First(yield => yield.Key == ResourceEnum.Fuel).Value;

    private int RoomInTank(MapInfo map) => Math.Max(0, modelPlayer.Garage.Stats[CarStatsEnum.Fuel] - map.CurrentFuel);

    /// <summary>Adds fuel to the tank and returns the added amount. Fuel that does not fit is lost.</summary>
    private int Refuel(MapInfo map, float fuel)
    {
        int added = (int)Math.Min(fuel, RoomInTank(map));
        map.CurrentFuel += added;
        return added;
    }
}
