using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Expedition;

// PENDING(road)
public interface IGarageModel
{
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
}

public interface IPlayerCar : IContainer<IHeroPushCar>, IContainer<IHero>, IContainer<IHeroOnMission>
{
    ICarTrunk Trunk { get; }

    int Peek(string key);
}

public interface ICarTrunk
{
    IReadOnlyModelItemList<IItem> Items { get; }
}
