namespace Brassfold.Cinderlot.Lib.Model;

// Moves heroes into and out of cars.
public sealed partial class Player
{
    /// <summary>Finds the free heroes that a client has selected. Throws an exception if one is not free or is selected twice.</summary>
    public List<Hero> PickCrew(IEnumerable<ulong> heroIds)
    {
        List<Hero> crew = [];
        foreach (ulong id in heroIds)
        {
            Hero hero = Heroes.Find(id) ?? throw new InvalidOperationException($"Not found hero with id: {id}");
            if (crew.Contains(hero)) throw new InvalidOperationException("Cant go with imaginary friends");
            crew.Add(hero);
        }

        return crew;
    }

    public void ReserveHeroes(Car car, IReadOnlyCollection<Hero> crew, CarState state, long returningTime = 0)
    {
        foreach (Hero hero in crew)
            Heroes.Remove(hero);
        car.SetReservedHeroes(crew);
        car.SetState(state, returningTime);
    }

    /// <summary>Returns the crew of a car to town, with full health.</summary>
    public void FreeCar(Car car)
    {
        Hero[] crew = [.. car.ReservedHeroes];
        foreach (Hero hero in crew)
            hero.Reset();
        car.ReservedHeroes.Clear();
        Heroes.AddRange(crew);
        car.SetState(CarState.Free);
    }
}
