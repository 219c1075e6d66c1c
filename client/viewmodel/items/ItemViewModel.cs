using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IItemViewModel : ICellContentIconViewModel, ICellContentNewNotifierViewModel, ICellContentIdViewModel,
    ICellContentNameViewModel, ICellContentDescriptionViewModel, ICellContentRarityViewModel, ICellContentClickHandlerViewModel
{
    string Key { get; }

    /// <summary>The section of the warehouse tab in which the item is listed.</summary>
    int GroupId { get; }

    InventoryItemEnum EnumType { get; }
    int Weight { get; }
}

/// <summary>An item in a cell. It can have a "new" badge only if a notification provider is given.</summary>
public abstract class ItemViewModel(IItem item, Action? onClickAction, INewNotificationProvider? newNotificationProvider) : IItemViewModel
{
    public ulong Id => item.Id;

    public string Key => item.Key;

    public RarityEnum Rarity => item.Rarity;

    public InventoryItemEnum EnumType => item.EnumType;

    public virtual string NameKey => Helper.GetItemNameKey(Key);

    public virtual string DescriptionKey => Helper.GetItemDescriptionKey(Key);

    public abstract string IconSpritePath { get; }

    public virtual int GroupId => EnumType switch
    {
        InventoryItemEnum.Nanite => -1,
        InventoryItemEnum.Chest => 0,
        InventoryItemEnum.Contract => 1,
        InventoryItemEnum.Blueprint => 2,
        InventoryItemEnum.Mod => 3,
        InventoryItemEnum.CraftItem => 4,

        // These items have no section in the general tab, because they have their own tabs.
        InventoryItemEnum.Equipment or InventoryItemEnum.Talisman or InventoryItemEnum.Special => -1,
    };

    public virtual int Weight => item.Weight;

    public Action? OnClickAction { get; set; } = onClickAction;

    // The marker for new items is created only when a view first requests it. Before that, this item may not have been added to
    // newNotificationProvider yet.
    public INewNotificationViewModel? NewNotification =>
        field ??= newNotificationProvider is null ? null : new SingleNewNotificationViewModel(newNotificationProvider, item);

    public virtual void OnClick() => OnClickAction?.Invoke();

    public void SetItemDisplayed() => newNotificationProvider?.SetEntityDisplayed(item);
}
