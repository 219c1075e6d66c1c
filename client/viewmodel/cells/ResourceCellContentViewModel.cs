/*
 * Describes a fixed amount of a resource for an item cell, with the rarity supplied by the caller.
 */
namespace Brassfold.Cinderlot.ViewModel.CellContent;

public interface IResourceCellContentViewModel : ICellContentIconViewModel, ICellContentQuantityViewModel, ICellContentRarityViewModel,
    ICellContentNameViewModel, ICellContentDescriptionViewModel;

/// <summary>An amount of a resource, shown like an item.</summary>
public class ResourceCellContentViewModel(ResourceEnum resource, int quantity, RarityEnum rarity) : IResourceCellContentViewModel
{
    public string IconSpritePath => Helper.GetResourceIconPath(resource);

    /// <summary>
    /// Comes from the resource's own localization key, while the description key is built by the
    /// item helper from the lower name.
    /// </summary>
    public string NameKey => resource.GetLocalizationKey();

    public string DescriptionKey => Helper.GetItemDescriptionKey(resource.LowerName());

    public RarityEnum Rarity => rarity;

    public IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>(quantity);

    public bool IsHideZeroQuantity => false;
}
