/*
 * Shows contents that are a plain amount in a cell: a resource, a currency or a pack of gems.
 * OfferContentViewModelFactory picks the class by the type of the model. Icons and rarities are
 * read from the model on each access, while the two Quantity items are filled once, at creation.
 */
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>An amount of a resource in an offer or a chest.</summary>
public sealed class ResourceOfferContentViewModel(IResourceOfferContent content) : OfferContentViewModel, IResourceOfferContentViewModel
{
    public ResourceEnum ResourceType => content.ResourceType;

    public override string IconSpritePath => Helper.GetResourceIconPath(ResourceType);

    public string NameKey => ResourceType.GetLocalizationKey();

    public RarityEnum Rarity => content.Rarity;

    /// <summary>
    /// Converted to int and copied at creation, so a later change of the model's amount does not
    /// reach the cell.
    /// </summary>
    public IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>((int)content.Amount);

    /// <summary>
    /// False, because 0 is a real amount here; in ItemOfferContentViewModel it stands for a single
    /// item.
    /// </summary>
    public bool IsHideZeroQuantity => false;
}

/// <summary>An amount of a currency in an offer or a reward.</summary>
public sealed class CurrencyOfferContentViewModel(ICurrencyOfferContent content) : OfferContentViewModel, ICurrencyOfferContentViewModel
{
    public override string IconSpritePath => Helper.GetOfferCurrencyIconPath(content.CurrencyType);

    public string NameKey => "currencyenum_" + content.CurrencyType.LowerName();

    public RarityEnum Rarity => content.Rarity;

    public IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>(content.Amount);

    public bool IsHideZeroQuantity => false;
}

/// <summary>The gems in a pack.</summary>
public sealed class HardOfferContentViewModel(IHardOfferContent content) : OfferContentViewModel, IHardOfferContentViewModel
{
    public override string IconSpritePath => HardOfferContent.IconPath(content.GraphicsKey);

    public int Amount => content.Amount;
}
