using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Sells and renames cars, returns them to town immediately, and gives fuel in exchange for gems or a video.
public partial class ServerSession
{
    private const int MaxCarNameLength = 50;

    private Price NextCarPrice => stuff.GetServiceStuffPrice(modelPlayer.Garage.Cars.Count, ServiceTypeEnum.car_buy);

    private float StoredFuel => modelPlayer.ResourcesHolder.Resources[ResourceEnum.Fuel].Amount;

    [RemotingMethod(nameof(Calls.BuyCar))]
    public Msg.BuyNewCarResponse BuyCar(string name)
    {
        RequireCarName(name);
        Garage garage = modelPlayer.Garage;
        Price price = NextCarPrice;

        wallet.Pay(price, "New car has been bougth");
        garage.AddCar(new Car(name, garage.Stats[CarStatsEnum.Trunk], modelPlayer.IdGenerator));
        return new Msg.BuyNewCarResponse(name, PriceMessageFactory.Create(NextCarPrice), PriceMessageFactory.Create(price));
    }

    [RemotingMethod(nameof(Calls.RenameCar))]
    public Msg.RenameCarResponse RenameCar(Msg.RenameCarData request)
    {
        RequireCarName(request.NewName);
        Car car = modelPlayer.Garage.GetCar(request.Index);
        Price price = modelPlayer.Garage.RenamePrice;

        wallet.Pay(price, "rename car");
        car.Name = request.NewName;
        return new Msg.RenameCarResponse(request.Index, request.NewName, PriceMessageFactory.Create(price));
    }

    [RemotingMethod(nameof(Calls.ForceReturnCar))]
    public Msg.ForceReturnCarResponse ForceReturnCar(Msg.ForceReturnCarMessage request)
    {
        modelPlayer.Battle.RequireNoMapBattle();
        Car car = modelPlayer.Garage.GetCar(request.Index);
        if (car.State != CarState.Pushing) throw new InvalidOperationException($"Car {request.Index} is not being pushed home");
        if (request.Price < car.GetForceReturnCost(clock.UtcNow() + TimerInterval.ClientTolerance, stuff.GlobalVariables.Location))
            throw new InvalidOperationException("You try return car for a small price");

        Price price = PriceFactory.Create(CurrencyEnum.Hard, request.Price);
        wallet.Pay(price, "Force return car");
        car.SetState(CarState.WaitForUnload);
        return new Msg.ForceReturnCarResponse(request.Index, PriceMessageFactory.Create(price));
    }

    [RemotingMethod(nameof(Calls.AddFuelForAds))]
    public void AddFuelForAds()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetPreexpeditionFuel();
        int amount = 0;
        if (placement.IsReady)
        {
            CountAdView(placement);
            amount = Math.Max(0, modelPlayer.Garage.Stats[CarStatsEnum.Fuel] - (int)StoredFuel);
            modelPlayer.ResourcesHolder.Add(ResourceEnum.Fuel, amount, force: true);
        }

        Send(Pushes.AddFuelForAdsResult, new Msg.FuelForAdsResponse(amount, GetAdCooldown(placement)));
    }

    [RemotingMethod(nameof(Calls.AddFuelForHard))]
    public Msg.AddFuelForHardResponse AddFuelForHard(Msg.AddFuelForHardRequest request)
    {
        float worth = MissingResources.WorthOf(request.Price, modelPlayer.Manor.ResourceConvertationRates[ResourceEnum.Fuel]);
        if (worth < request.Amount)
        {
            throw new ArgumentException(FormattableString.Invariant(
                $"AddFuelForHard request is {request.Amount} for {request.Price}, but for this price can be only {worth}."));
        }

        ArgumentOutOfRangeException.ThrowIfNegative(request.Price);
        ArgumentOutOfRangeException.ThrowIfNegative(request.Amount);

        wallet.Pay(PriceFactory.Create(CurrencyEnum.Hard, request.Price), nameof(AddFuelForHard));
        modelPlayer.ResourcesHolder.Add(ResourceEnum.Fuel, request.Amount, force: true);
        return new Msg.AddFuelForHardResponse(request.Amount, StoredFuel, request.Price);
    }

    private static void RequireCarName(string name)
    {
        ArgumentNullException.ThrowIfNull(name);
        if (name.Length > MaxCarNameLength)
            throw new ArgumentException($"The name of a car can have at most {MaxCarNameLength} characters");
    }

    private Msg.GarageStartData GetGarageStartData()
    {
        Garage garage = modelPlayer.Garage;
        return new Msg.GarageStartData
        {
            CurrentCars = { garage.Cars.Select(DescribeCar) },
            BuyCarPrice = PriceMessageFactory.Create(NextCarPrice),
            RenamePrice = PriceMessageFactory.Create(garage.RenamePrice),
            CarsStats = { garage.Stats.ToDictionary(stat => (int)stat.Key, stat => stat.Value) },
            StatLevels = { garage.StatLevels.ToDictionary(stat => (int)stat.Key, stat => stat.Value) },
            MinReturnTime = stuff.GlobalVariables.Location.MinReturnTime,
            ReturnTimeCost = stuff.GlobalVariables.Location.ReturnTimeCost,
            DoubleRewardAdsTime = GetAdCooldown(modelPlayer.AdCooldowns.GetExpeditionDoubleReward()),
            FuelForAdsNextDate = GetAdCooldown(modelPlayer.AdCooldowns.GetPreexpeditionFuel()),
            CarNamePrefixes = { stuff.Get<CarNamePrefixesMap>().Select(row => row.Key) },
            CarNameSuffixes = { stuff.Get<CarNameSuffixesMap>().Select(row => row.Key) },
            FuelTankAdsThreshold = stuff.GlobalVariables.RewardedAds.FuelTankAdsThreshold,
        };
    }

    private Msg.CarResponse DescribeCar(Car car) => new()
    {
        Name = car.Name,
        ReturningTime = car.ReturningTime,
        CarState = (int)car.State,
        ReservedHeroes = { car.ReservedHeroes.Select(hero => Msg.CharacterMessageFactory.Create(hero, stuff)) },
        Trunk = { ItemMessageFactory.Create(car.Trunk.Items.Items, stuff) },
        Soft = car.Trunk.Soft,
        Exp = car.Trunk.Exp,
        RewardDoubled = car.Trunk.Doubled,
    };
}
