namespace Brassfold.Cinderlot.Lib;

// Heroes getting into and out of cars.
public partial class ServerSession
{
    /// <summary>The free heroes that a client has named, each only once.</summary>
    private List<Hero> PickCrew(IEnumerable<ulong> heroIds)
    {
        List<Hero> crew = [];
        foreach (ulong id in heroIds)
        {
            Hero hero = modelPlayer.Heroes.Find(id) ?? throw new InvalidOperationException($"Not found hero with id: {id}");
            if (crew.Contains(hero)) throw new InvalidOperationException("Cant go with imaginary friends");
            crew.Add(hero);
        }

        return crew;
    }

    private void ReserveHeroes(Car car, IReadOnlyCollection<Hero> crew, CarState state, long returningTime = 0)
    {
        foreach (Hero hero in crew)
            modelPlayer.Heroes.Remove(hero);
        car.SetReservedHeroes(crew);
        car.SetState(state, returningTime);
    }

    /// <summary>Sends a car's crew home, rested.</summary>
    private void UnreserveHeroes(Car car)
    {
        Hero[] crew = [.. car.ReservedHeroes];
        foreach (Hero hero in crew)
            hero.Reset();
        car.ReservedHeroes.Clear();
        modelPlayer.Heroes.AddRange(crew);
    }

    private void FreeCar(Car car)
    {
        UnreserveHeroes(car);
        car.SetState(CarState.Free);
    }

    /// <summary>A battle's end sends its dead to hospital: had they gone home meanwhile, they would exist twice.</summary>
    private void RequireNoMapBattle()
    {
        if (modelPlayer.Battle.BattleState == BattleStateEnum.Map) throw new InvalidOperationException("A map battle is running");
    }
}
