using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// What keeps an expedition going: medkits for the crew, and salvage that is distilled into fuel.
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

        // An answer and no error: a second tap may arrive when the first has already healed everybody.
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
                SendTrunk(map); // the answer to a rest tells only of the warehouse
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
        ItemsHolder trunk = modelPlayer.Garage.CarOf(map).Trunk.Items;
        ItemsHolder warehouse = modelPlayer.Inventory.GeneralInventory;
        ItemsHolder.TakeResult fromTrunk = new(), fromWarehouse = new();
        int added = 0;
        while (RoomInTank(map) > 0 && FindSalvage([trunk, warehouse], RoomInTank(map)) is var (holder, key, fuel))
        {
            holder.Take(key, 1, out ItemsHolder.TakeResult change);
            (holder == trunk ? fromTrunk : fromWarehouse).Add(change);
            added += Refuel(map, fuel);
        }

        Send(Pushes.DistillFuelToCompleteResult, new Msg.DistillFuelToCompleteResponse
        {
            FuelAdded = added,
            WarehouseTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, fromWarehouse),
            CarTrunkTakeResult = ItemsHolderChangeMessageFactory.Create(stuff, fromTrunk),
            CarIndex = map.CurrentCarIndex,
        });
    }

    /// <summary>The first and largest salvage of which nothing is lost or, if the tank is too full for all, the smallest.</summary>
    private (ItemsHolder Holder, string Key, float Fuel)? FindSalvage(IEnumerable<ItemsHolder> holders, int room)
    {
        (ItemsHolder Holder, string Key, float Fuel)[] held =
        [
            .. from holder in holders
               from key in FuelSalvage.Keys.Reverse()
               where holder.Peek(key) > 0
               select (holder, key, GetFuelYield(key)),
        ];
        return held.Where(salvage => salvage.Fuel <= room).Concat(held.OrderBy(salvage => salvage.Fuel)).ToArray() is [var best, ..]
            ? best
            : null;
    }

    private float GetFuelYield(string chestKey) =>
        ProcessDrop(stuff.Get<ChestContent>().WithKey(chestKey), quantity: 1)
            .Resources.First(yield => yield.Key == ResourceEnum.Fuel).Value;

    private int RoomInTank(MapInfo map) => Math.Max(0, modelPlayer.Garage.Stats[CarStatsEnum.Fuel] - map.CurrentFuel);

    /// <summary>Pours fuel into the tank and returns how much went in. The rest is lost.</summary>
    private int Refuel(MapInfo map, float fuel)
    {
        int added = (int)Math.Min(fuel, RoomInTank(map));
        map.CurrentFuel += added;
        return added;
    }
}
