namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Carries a crew and a trunk on an expedition or a mission.</summary>
public sealed class Car
{
    /// <summary>A new car, free and empty.</summary>
    public Car(string name, int maxWeight, IdGenerator idGenerator)
        : this(name, maxWeight, idGenerator, [], [], soft: 0, exp: 0, returningTime: 0, CarState.Free, rewardDoubled: false)
    {
    }

    /// <summary>A car as it was saved.</summary>
    public Car(
        string name, int maxWeight, IdGenerator idGenerator, IEnumerable<Hero> reservedHeroes, IEnumerable<Item> items, int soft, int exp,
        long returningTime, CarState state, bool rewardDoubled)
    {
        Name = name;
        ReservedHeroes = new Heroes(reservedHeroes);
        Trunk = new CarTrunk(maxWeight, idGenerator, items, soft, exp, rewardDoubled);
        ReturningTime = returningTime;

        // A free car cannot be unloaded, so whatever it held would be out of reach for good.
        bool loaded = ReservedHeroes.Count > 0 || soft > 0 || exp > 0 || Trunk.Items.Items.Count > 0;
        State = state == CarState.Free && loaded ? CarState.WaitForUnload : state;
    }

    public string Name { get; set; }

    public CarState State { get; set; }

    /// <summary>When it is back in town, in UTC ticks; 0 when no return is pending.</summary>
    public long ReturningTime { get; set; }

    /// <summary>The crew. Its heroes are not among the player's free ones.</summary>
    public Heroes ReservedHeroes { get; }

    public CarTrunk Trunk { get; }

    /// <summary>It has been sent on an expedition and not been unloaded since.</summary>
    public bool IsReserved => State is CarState.WaitForUnload or CarState.Pushing;

    public bool HasReturned(DateTime now) => now.Ticks >= ReturningTime;

    /// <summary>Starts or ends a trip. The time of the last one must not outlive it.</summary>
    public void SetState(CarState state, long returningTime = 0)
    {
        State = state;
        ReturningTime = returningTime;
    }

    public void SetReservedHeroes(IEnumerable<Hero> heroes)
    {
        // Read before clearing: the new crew may be picked from the present one.
        Hero[] crew = [.. heroes];
        ReservedHeroes.Clear();
        ReservedHeroes.AddRange(crew);
    }

    /// <summary>The least hard currency that brings it home at once.</summary>
    public int GetForceReturnCost(DateTime now, LocationStruct balance) =>
        SkipPrices.CarReturn(TimeSpan.FromTicks(ReturningTime - now.Ticks), balance.MinReturnTime, balance.ReturnTimeCost);
}
