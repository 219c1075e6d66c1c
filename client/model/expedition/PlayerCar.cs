using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Expedition;

public interface IPlayerCar : IContainer<IHeroPushCar>, IContainer<IHero>, IContainer<IHeroOnMission>
{
    int Index { get; }
    IReadOnlyModelItem<string> Name { get; }

    /// <summary>The state of the car. A car on the map has the state <see cref="CarState.WaitForUnload"/>.</summary>
    IReadOnlyModelItem<CarState> State { get; }

    ICarTrunk Trunk { get; }
    IEnumerable<IHero> ReservedHeroes { get; }

    /// <summary>
    /// The time when the car returns from a mission or arrives after it was pushed home, in ticks of the local clock. 0 if no such return
    /// is pending.
    /// </summary>
    long ReturningTime { get; }

    /// <summary>Returns the quantity of an item in the trunk.</summary>
    int Peek(string key);
}

/// <summary>
/// One of the player's cars. Its heroes are in one of three lists: for a car that is on the map or waits for the unloading, for one that is
/// pushed home, and for one on a mission.
/// </summary>
public sealed class PlayerCar(string name, int index, CarTrunk trunk) : IPlayerCar, IItemsHolder
{
    private readonly ModelItem<string> name = new(name);
    private readonly ModelItem<CarState> state = new(CarState.Free);
    private readonly ModelItemList<Hero> heroesWaitForUnloadCar = [];
    private readonly ModelItemList<HeroInCar> heroesPushCar = [];
    private readonly ModelItemList<HeroOnMission> heroesOnMission = [];

    public PlayerCar(string name, int index) : this(name, index, new CarTrunk())
    {
    }

    public PlayerCar(string name, int index, CarTrunk trunk, CarState carState, long returningTime, List<Hero> reservedHeroes)
        : this(name, index, trunk)
    {
        ReturningTime = returningTime;
        if (carState is CarState.WaitForUnload or CarState.Pushing) Reserve(reservedHeroes);
        if (carState == CarState.Pushing) SetCarPush(returningTime);
        if (carState == CarState.OnMission) SetCarOnMission(reservedHeroes, returningTime);
    }

    public int Index { get; } = index;
    public IReadOnlyModelItem<string> Name => name;
    public IReadOnlyModelItem<CarState> State => state;
    public ICarTrunkInternal Trunk { get; } = trunk;
    public long ReturningTime { get; set; }
    public IEnumerable<IHero> ReservedHeroes => Crew;

    ICarTrunk IPlayerCar.Trunk => Trunk;
    IReadOnlyModelItemList<IHero> IContainer<IHero>.Container => heroesWaitForUnloadCar;
    IReadOnlyModelItemList<IHeroPushCar> IContainer<IHeroPushCar>.Container => heroesPushCar;
    IReadOnlyModelItemList<IHeroOnMission> IContainer<IHeroOnMission>.Container => heroesOnMission;

    private IEnumerable<Hero> Crew =>
        heroesWaitForUnloadCar.Concat(heroesPushCar.Concat<HeroAway>(heroesOnMission).Select(away => away.Hero));

    public int Peek(string key) => Trunk.Items.Where(item => item.Key == key).Sum(item => item.Units);

    public void AddItem(Item item) => Trunk.AddItem(item);

    public IItem RemoveItem(ulong id) => Trunk.RemoveItem(id);

    public void ChangeItem(Item item) => Trunk.ChangeItem(item);

    public void SetNewName(string newName) => name.Set(newName);

    public void Reserve(IEnumerable<Hero> heroes)
    {
        state.Set(CarState.WaitForUnload);
        heroesWaitForUnloadCar.AddRange(heroes);
    }

    public void SetCarPush(long time)
    {
        ReturningTime = time;
        heroesPushCar.AddRange(heroesWaitForUnloadCar.Select(hero => new HeroInCar(hero, this)));
        heroesWaitForUnloadCar.ClearCollection();
        state.Set(CarState.Pushing);
    }

    public void ReturnedFromPushing()
    {
        ResetTimer();
        heroesWaitForUnloadCar.AddRange(heroesPushCar.Select(pushing => pushing.Hero));
        heroesPushCar.ClearCollection();
        state.Set(CarState.WaitForUnload);
    }

    public void SetCarOnMission(IEnumerable<Hero> heroes, long returningTime)
    {
        ReturningTime = returningTime;
        heroesOnMission.AddRange(heroes.Select(hero => new HeroOnMission(hero, this)));
        state.Set(CarState.OnMission);
    }

    public void ResetTimer() => ReturningTime = 0;

    public void SetCarFree()
    {
        ResetTimer();
        state.Set(CarState.Free);
    }

    /// <summary>Makes the car available again and removes its heroes and its loot.</summary>
    /// <returns>The heroes who were in the car.</returns>
    public List<Hero> UnreserveCar()
    {
        SetCarFree();
        Trunk.Clear();

        List<Hero> crew = [.. Crew];
        heroesWaitForUnloadCar.ClearCollection();
        heroesPushCar.ClearCollection();
        heroesOnMission.ClearCollection();
        return crew;
    }

    /// <summary>Removes the heroes with these IDs from the car, because they have died in a battle. Returns the removed heroes.</summary>
    public List<Hero> RemoveHeroesByIndex(IEnumerable<ulong> ids)
    {
        List<Hero> fallen = [.. ids.Select(id => heroesWaitForUnloadCar.FirstOrDefault(hero => hero.Id == id) ?? throw NotWaiting(id))];
        heroesWaitForUnloadCar.RemoveRange(fallen);
        return fallen;

        static InvalidOperationException NotWaiting(ulong id) =>
            new($"[PlayerCar.RemoveHeroesByIndex] heroesWaitForUnloadCar not containt hero with id. target id: {id}");
    }

    public void SetHeroesHealth(IEnumerable<KeyValuePair<ulong, decimal>> values)
    {
        foreach ((ulong id, decimal health) in values)
        {
            Hero hero = Crew.FirstOrDefault(hero => hero.Id == id) ?? throw new InvalidOperationException(
                $"Hero with id {id} not found in car with index {Index}. Heroes in car: {string.Join(", ", Crew.Select(each => each.Id))}");
            hero.SetHealth(health);
        }
    }

    /// <summary>A hero who returns at the same time as his car.</summary>
    private abstract class HeroAway(Hero hero, IPlayerCar car)
    {
        public Hero Hero { get; } = hero;
        public long ReturningTime => car.ReturningTime;
    }

    private sealed class HeroInCar(Hero hero, IPlayerCar car) : HeroAway(hero, car), IHeroPushCar
    {
        IHero IHeroWithTimer.Hero => Hero;
    }

    private sealed class HeroOnMission(Hero hero, IPlayerCar car) : HeroAway(hero, car), IHeroOnMission
    {
        IHero IHeroWithTimer.Hero => Hero;
    }
}
