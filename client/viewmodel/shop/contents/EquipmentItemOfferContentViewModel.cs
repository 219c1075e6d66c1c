/*
 * Builds the cell of an equipment offer from the model's keys; the stat ranges are converted once,
 * at creation.
 */
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A piece of equipment in an offer, with the ranges of its stats.</summary>
public sealed class EquipmentItemOfferContentViewModel(IEquipmentItemOfferContent content)
    : OfferContentViewModel, IEquipmentItemOfferContentViewModel
{
    /// <summary>
    /// GraphicsKey wins if it is set; null or empty falls back to Key. With Key "sword_1" and no
    /// GraphicsKey, the icon is that of "sword_1".
    /// </summary>
    public override string IconSpritePath =>
        Helper.GetInventoryIconPath(string.IsNullOrEmpty(content.GraphicsKey) ? content.Key : content.GraphicsKey);

    public string NameKey => Helper.GetItemNameKey(content.Key);

    public string DescriptionKey => Helper.GetItemDescriptionKey(content.Key);

    public RarityEnum Rarity => content.Rarity;

    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; } = StatViewModelFactory.Create(content.Stats);
}
