/*
 * Counts units of an item key in two places and reports changes through one callback. The
 * warehouse is watched until Dispose, a trunk only while its car is the one selected on the map. A
 * change of the car index, the location or the list of cars leads to BindCar, which moves the
 * subscriptions to the car that counts from then on.
 */
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Price;

/// <summary>Counts the items with which the player can pay. They are in the warehouse and in the trunk of the car on the map.</summary>
internal sealed class PayableItems : IDisposable
{
    private readonly IWarehouseModel warehouse;
    private readonly IGarageModel garage;
    private readonly IMapModel map;
    private readonly Action onChange;
    private IPlayerCar? currentCar;

    public PayableItems(IWarehouseModel warehouse, IGarageModel garage, IMapModel map, Action onChange)
    {
        this.warehouse = warehouse;
        this.garage = garage;
        this.map = map;
        this.onChange = onChange;

        Subscribe(warehouse.Items);
        map.CarInExpeditionIndex.Bind(BindCar);
        map.CurrentLocation.Bind(BindCar);
        garage.AllCars.BindOnCollectionChange(OnCarsChanged);
    }

    /// <summary>
    /// With 3 units in the warehouse and 2 in the trunk, the result is 5. Without a current car,
    /// the trunk adds 0.
    /// </summary>
    public int Count(string key) => warehouse.Peek(key) + (currentCar?.Peek(key) ?? 0);

    public void Dispose()
    {
        UnbindCar();
        Unsubscribe(warehouse.Items);
        map.CarInExpeditionIndex.Unbind(BindCar);
        map.CurrentLocation.Unbind(BindCar);
        garage.AllCars.UnbindOnCollectionChange(OnCarsChanged);
    }

    private void OnCarsChanged(IReadOnlyList<IPlayerCar> cars) => BindCar();

    private void BindCar()
    {
        // The previous car must be released while the field still refers to it. Otherwise its
        // trunk would keep calling back, and a repeated call for the same car would subscribe
        // twice.
        UnbindCar();
        if (map.CurrentLocation.Value is null) return;

        // An index outside the list gives null, so only the warehouse counts then.
        currentCar = garage.AllCars.ElementAtOrDefault(map.CarInExpeditionIndex.Value);
        if (currentCar is not null) Subscribe(currentCar.Trunk.Items);
    }

    private void UnbindCar()
    {
        if (currentCar is not null) Unsubscribe(currentCar.Trunk.Items);
        currentCar = null;
    }

    private void Subscribe(IReadOnlyModelItemList<IItem> items)
    {
        items.BindToAddItem(OnItemAdded);
        items.BindToRemoveItem(OnItemRemoved);
        // Adding and removing items does not cover a stack that grows or shrinks, so the count of
        // a stack needs its own binding.
        foreach (IStackableItem stack in items.OfType<IStackableItem>()) stack.Count.Bind(onChange);
    }

    private void Unsubscribe(IReadOnlyModelItemList<IItem> items)
    {
        items.UnbindToAddItem(OnItemAdded);
        items.UnbindToRemoveItem(OnItemRemoved);
        foreach (IStackableItem stack in items.OfType<IStackableItem>()) stack.Count.Unbind(onChange);
    }

    private void OnItemAdded(IItem item)
    {
        onChange();
        (item as IStackableItem)?.Count.Bind(onChange);
    }

    private void OnItemRemoved(IItem item)
    {
        onChange();
        (item as IStackableItem)?.Count.Unbind(onChange);
    }
}
