using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Expedition;

// PENDING(road)
public interface IGarageModel
{
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
}

public interface IPlayerCar
{
    ICarTrunk Trunk { get; }

    int Peek(string key);
}

public interface ICarTrunk
{
    IReadOnlyModelItemList<IItem> Items { get; }
}
