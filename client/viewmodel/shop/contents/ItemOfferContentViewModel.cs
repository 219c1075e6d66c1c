using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>An item in an offer or a chest. Its frame shows the rarity given there, which can differ from the item's own.</summary>
public class ItemOfferContentViewModel(IItem item, RarityEnum rarity) : OfferContentViewModel, IItemOfferContentViewModel
{
    public IItemViewModel Item { get; } = ItemViewModelFactory.Create(item);

    public override string IconSpritePath => Item.IconSpritePath;

    public string NameKey => Item.NameKey;

    public RarityEnum Rarity => rarity;

    /// <summary>
    /// The quantity that the cell shows: the size of the stack, or 0 for a single item. Offers with a remaining quantity and blueprints set
    /// another value.
    /// </summary>
    public IReadOnlyModelItem<int> Quantity
    {
        get => field ??= Item is ICellContentQuantityViewModel { Quantity.Value: > 1 } stack ? stack.Quantity : new ModelItem<int>(0);
        set;
    }

    public bool IsHideZeroQuantity => true;
}

/// <summary>A blueprint in an offer, with the stats that its product can have.</summary>
public sealed class BlueprintItemOfferContentViewModel : ItemOfferContentViewModel, IBlueprintItemOfferContentViewModel
{
    public BlueprintItemOfferContentViewModel(IBlueprintOfferContent content)
        : base(content.Item as IBlueprintItem ?? throw new ArgumentException("itemOfferContentModel"), content.Rarity)
    {
        Quantity = new ModelItem<int>(1);
        StatIntervals = StatViewModelFactory.Create(content.Stats ?? []);
        ModAmount = content.ModAmount;
    }

    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; set; }

    public int ModAmount { get; }
}
