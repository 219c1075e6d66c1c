using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel;

public interface IHeroesContainer
{
    IReadOnlyModelItemList<IHeroWithActivity> HeroesWithActivity { get; }
    IReadOnlyModelItem<int> CurrentCapacity { get; }
    IReadOnlyModelItem<int> TotalHeroesCount { get; }
    IReadOnlyModelItem<int> MaxCapacity { get; }

    /// <summary>The number of heroes after all pending purchases and dismissals.</summary>
    int ExpectedHeroesCount { get; }

    bool EnoughSpace { get; }
    IEnumerable<IHero> AllHeroes { get; }

    /// <summary>The heroes who are not in the hospital.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IEnumerable<IHero> AllAliveHeroes { get; }

    void SendHeroesPowerAnalitycs();
}

/// <summary>Combines the heroes in the tavern, the cars and the hospital into one list with their activities.</summary>
public sealed class HeroesContainer : BaseBindable, IHeroesContainer
{
    private readonly ITavernModel tavern;
    private readonly ModelItemList<IHeroWithActivity> heroes = [];
    private readonly ModelItem<int> count = new(0);

    public HeroesContainer(ITavernModel tavern, IGarageModel garage, IHospitalModel hospital)
    {
        this.tavern = tavern;
        Follow(Own(new ModelItemListsMediator<IHeroPushCar>(garage.AllCars)));
        Follow(Own(new ModelItemListsMediator<IHeroOnMission>(garage.AllCars)));
        Follow(Own(new ModelItemListsMediator<IHero>(garage.AllCars)), HeroActivity.WaitForUnload);
        Follow(hospital.Heroes);
        Follow(tavern.FreeHeroes, HeroActivity.Free);
        BindToChangeCollection(heroes, all => count.Set(all.Count));
    }

    public IReadOnlyModelItemList<IHeroWithActivity> HeroesWithActivity => heroes;
    public IReadOnlyModelItem<int> CurrentCapacity => count;
    public IReadOnlyModelItem<int> TotalHeroesCount => count;
    public IReadOnlyModelItem<int> MaxCapacity => tavern.Capacity;
    public int ExpectedHeroesCount => AllHeroes.Count(hero => !hero.DismissInProgress.Value) + tavern.PurchasingRecruits.Count;
    public bool EnoughSpace => ExpectedHeroesCount < MaxCapacity.Value;
    public IEnumerable<IHero> AllHeroes => heroes.Select(entry => entry.Hero);
    public IEnumerable<IHero> AllAliveHeroes => from entry in heroes where entry.HeroActivity != HeroActivity.Hospital select entry.Hero;

    public void SendHeroesPowerAnalitycs() =>
        tavern.SendHeroesPowerAnalitycs((int)AllHeroes.Select(hero => hero.Power.Value).OrderDescending().Take(tavern.SquadSize).Sum());

    private void Follow(IReadOnlyModelItemList<IHero> source, HeroActivity activity)
    {
        BindToAddItem(source, hero => heroes.Add(new HeroWithActivity(hero, activity)));
        BindToRemoveItem(source, hero => DeleteHero(hero, activity));
    }

    private void Follow(IReadOnlyModelItemList<IHeroWithTimer> source)
    {
        BindToAddItem(source, away => heroes.Add(new HeroWithActivity(away)));
        BindToRemoveItem(source, away => DeleteHero(away.Hero, away.Activity));
    }

    /// <summary>
    /// Removes the entry of a hero with this activity. When a hero changes his activity, his new entry can be added before the old one is
    /// removed, so the hero alone does not identify the entry.
    /// </summary>
    private void DeleteHero(IHero hero, HeroActivity activity)
    {
        if (heroes.FirstOrDefault(entry => entry.HeroActivity == activity && entry.Hero.Id == hero.Id) is { } removed)
            heroes.Remove(removed);
    }
}
