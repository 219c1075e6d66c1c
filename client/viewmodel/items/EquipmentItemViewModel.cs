/*
 * Shows a piece of equipment in a cell and gives access to its affixes, flags and stats. Affixes,
 * flags and icon path are read through the item on each access, while the group is fixed at
 * construction.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IEquipmentItemViewModel : IItemViewModel, IStatViewModelsProvider
{
    IReadOnlyList<IAffixInfo> Affixes { get; }
    bool IsReliquary { get; }
    bool IsUnique { get; }
}

/// <summary>A weapon, a piece of armour or a trinket in a cell.</summary>
public class EquipmentItemViewModel(IEquipmentItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : ItemViewModel(item, onClickAction, provider), IEquipmentItemViewModel
{
    /// <summary>
    /// GroupId is looked up in this array by the item's slot, so changing the order of the entries
    /// changes the groups.
    /// </summary>
    private static readonly EquipmentSlotEnum[] OrderedSlots =
        [EquipmentSlotEnum.Weapon, EquipmentSlotEnum.Armor, EquipmentSlotEnum.Jewelry];

    /// <summary>
    /// An item whose GraphicsKey is null or empty uses its Key for the icon.
    /// </summary>
    public override string IconSpritePath =>
        Helper.GetInventoryIconPath(string.IsNullOrEmpty(EquipmentItemModel.GraphicsKey) ? Key : EquipmentItemModel.GraphicsKey);

    public override int GroupId { get; } = OrderedSlots.GetIndex(item.Slot);

    public IReadOnlyList<IAffixInfo> Affixes => EquipmentItemModel.Affixes;

    public bool IsReliquary => EquipmentItemModel.IsReliquary;

    public bool IsUnique => EquipmentItemModel.IsUnique;

    /// <summary>
    /// Built on the first read and then kept, so later reads return the same container, and an item
    /// whose stats are not read builds none.
    /// </summary>
    public virtual IStatsContainerViewModel StatContainerViewModel =>
        field ??= new StatsContainerViewModel<StatViewModel>(EquipmentItemModel, stat => new(stat));

    protected IEquipmentItem EquipmentItemModel { get; } = item;
}
