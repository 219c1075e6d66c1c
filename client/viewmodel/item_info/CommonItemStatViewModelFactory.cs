/*
 * Chooses the stats for an item by what its view-model can provide. A blueprint leads to the
 * ranges of its product, and another item gives its own known stats and intervals, either of which
 * may be null. Derived factories override Create for their kinds of items and reuse
 * CreateProductStats and Show.
 */
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface ICommonItemStatViewModelFactory
{
    IItemStatContainer Create(IItemViewModel item);
}

/// <summary>Finds the stats to show for an item. For a blueprint, these are the stats of its product.</summary>
public class CommonItemStatViewModelFactory(StatRolls rolls) : ICommonItemStatViewModelFactory
{
    protected StatRolls Rolls => rolls;

    public virtual IItemStatContainer Create(IItemViewModel item) => item is IBlueprintItemViewModel blueprint
        ? CreateProductStats(blueprint.Product)
        : new ItemStatContainer(
            (item as IStatViewModelsProvider)?.StatContainerViewModel.Stats, (item as IStatIntervalViewModelsProvider)?.StatIntervals);

    /// <summary>
    /// A product that is not equipment gets a container in which both lists are null.
    /// </summary>
    public IItemStatContainer CreateProductStats(IProduct product) =>
        product is IEquipmentProduct design ? Show(rolls.RangesOfDesign(design.ItemKey)) : new ItemStatContainer();

    protected static ItemStatContainer Show(IEnumerable<StatInterval> ranges) =>
        new(statIntervals: StatViewModelFactory.Create([.. ranges]));
}
