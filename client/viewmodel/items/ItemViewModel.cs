using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IItemViewModel : ICellContentIconViewModel, ICellContentNewNotifierViewModel, ICellContentIdViewModel,
    ICellContentNameViewModel, ICellContentDescriptionViewModel, ICellContentRarityViewModel, ICellContentClickHandlerViewModel
{
    string Key { get; }

    /// <summary>The section of its tab in which the warehouse lists it.</summary>
    int GroupId { get; }

    InventoryItemEnum EnumType { get; }
    int Weight { get; }
}

/// <summary>An item as a cell shows it. It has a "new" badge only where a provider is given.</summary>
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

        // Each has a tab of its own, with other sections.
        InventoryItemEnum.Equipment or InventoryItemEnum.Talisman or InventoryItemEnum.Special => -1,
    };

    public virtual int Weight => item.Weight;

    public Action? OnClickAction { get; set; } = onClickAction;

    // Made when a cell first asks: the item may reach its view-model before it reaches the provider.
    public INewNotificationViewModel? NewNotification =>
        field ??= newNotificationProvider is null ? null : new SingleNewNotificationViewModel(newNotificationProvider, item);

    public virtual void OnClick() => OnClickAction?.Invoke();

    public void SetItemDisplayed() => newNotificationProvider?.SetEntityDisplayed(item);
}
