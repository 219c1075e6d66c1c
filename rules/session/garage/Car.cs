namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A car with its crew and its trunk. Players send it on expeditions and missions.</summary>
public sealed class Car
{
    /// <summary>Creates a new, empty car.</summary>
    public Car(string name, int maxWeight, IdGenerator idGenerator)
        : this(name, maxWeight, idGenerator, [], [], soft: 0, exp: 0, returningTime: 0, CarState.Free, rewardDoubled: false)
    {
    }

    /// <summary>Creates a car from the saved record.</summary>
    public Car(
        string name, int maxWeight, IdGenerator idGenerator, IEnumerable<Hero> reservedHeroes, IEnumerable<Item> items, int soft, int exp,
        long returningTime, CarState state, bool rewardDoubled)
    {
        Name = name;
        ReservedHeroes = new Heroes(reservedHeroes);
        Trunk = new CarTrunk(maxWeight, idGenerator, items, soft, exp, rewardDoubled);
        ReturningTime = returningTime;

        // A saved car may be marked as free although it is loaded. The player could never unload it, so its state is corrected.
        bool loaded = ReservedHeroes.Count > 0 || soft > 0 || exp > 0 || Trunk.Items.Items.Count > 0;
        State = state == CarState.Free && loaded ? CarState.WaitForUnload : state;
    }

    public string Name { get; set; }

    public CarState State { get; set; }

    /// <summary>The time in UTC ticks at which the car is back from the map or a mission, or 0 if no such time is set.</summary>
    public long ReturningTime { get; set; }

    /// <summary>The crew. These heroes are not in the player's list of free heroes.</summary>
    public Heroes ReservedHeroes { get; }

    public CarTrunk Trunk { get; }

    /// <summary>Whether the car is on an expedition, or must still be unloaded after one.</summary>
    public bool IsReserved => State is CarState.WaitForUnload or CarState.Pushing;

    public bool HasReturned(DateTime now) => now.Ticks >= ReturningTime;

    /// <summary>Changes the state and the return time together, so that the return time of the previous trip is never kept.</summary>
    public void SetState(CarState state, long returningTime = 0)
    {
        State = state;
        ReturningTime = returningTime;
    }

    public void SetReservedHeroes(IEnumerable<Hero> heroes)
    {
        // Copies the given heroes before the crew is cleared. Otherwise, a query on the current crew would then return none.
        Hero[] crew = [.. heroes];
        ReservedHeroes.Clear();
        ReservedHeroes.AddRange(crew);
    }

    /// <summary>The price in gems for returning to town immediately. It falls with the remaining time of the trip.</summary>
    public int GetForceReturnCost(DateTime now, LocationStruct balance) =>
        SkipPrices.CarReturn(TimeSpan.FromTicks(ReturningTime - now.Ticks), balance.MinReturnTime, balance.ReturnTimeCost);
}
