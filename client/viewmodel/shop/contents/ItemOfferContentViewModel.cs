using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>An item, framed in the offer's rarity rather than its own. A single one shows no number.</summary>
public class ItemOfferContentViewModel(IItem item, RarityEnum rarity) : OfferContentViewModel, IItemOfferContentViewModel
{
    public IItemViewModel Item { get; } = ItemViewModelFactory.Create(item);

    public override string IconSpritePath => Item.IconSpritePath;

    public string NameKey => Item.NameKey;

    public RarityEnum Rarity => rarity;

    public virtual IReadOnlyModelItem<int> Quantity =>
        field ??= Item is ICellContentQuantityViewModel { Quantity.Value: > 1 } stack ? stack.Quantity : new ModelItem<int>(0);

    public bool IsHideZeroQuantity => true;
}

/// <summary>One blueprint, with what could be crafted from it.</summary>
public sealed class BlueprintItemOfferContentViewModel(IBlueprintOfferContent content)
    : ItemOfferContentViewModel(content.Item as IBlueprintItem ?? throw new ArgumentException("itemOfferContentModel"), content.Rarity),
        IBlueprintItemOfferContentViewModel
{
    public override IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>(1);

    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; } = StatViewModelFactory.Create(content.Stats ?? []);

    public int ModAmount { get; } = content.ModAmount;
}
