using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>
/// Content of an item cell. This file contains an interface for each part of a cell. The cell shows the parts whose interfaces its content
/// implements.
/// </summary>
public interface ICellContentBaseViewModel;

public interface ICellContentIconViewModel : ICellContentBaseViewModel
{
    string IconSpritePath { get; }
}

public interface ICellContentIdViewModel : ICellContentBaseViewModel
{
    ulong Id { get; }
}

public interface ICellContentRarityViewModel : ICellContentBaseViewModel
{
    RarityEnum Rarity { get; }
}

public interface ICellContentNameViewModel : ICellContentBaseViewModel
{
    string NameKey { get; }
}

public interface ICellContentDescriptionViewModel : ICellContentBaseViewModel
{
    string DescriptionKey { get; }
}

public interface ICellContentQuantityViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<int> Quantity { get; }
    bool IsHideZeroQuantity { get; }
}

public interface ICellContentClickHandlerViewModel : ICellContentBaseViewModel
{
    void OnClick();
}

public interface ICellContentNewNotifierViewModel : ICellContentBaseViewModel
{
    INewNotificationViewModel? NewNotification { get; }

    void SetItemDisplayed();
}

/// <summary>Content of a cell that has the blue background of a blueprint.</summary>
public interface ICellContentBlueprintViewModel : ICellContentBaseViewModel;

/// <summary>Content of a cell that shows a design. Designs have the same blue background as blueprints.</summary>
public interface ICellContentDrawingViewModel : ICellContentBaseViewModel;

public interface IModAmountViewModel : ICellContentBaseViewModel
{
    int ModAmount { get; }
}

/// <summary>A required item with its amount, such as "x3 Bolt".</summary>
public interface ICellContentNameAndCountRequiredViewModel : ICellContentNameViewModel
{
    int Quantity { get; }
    IReadOnlyModelItem<bool> IsEnough { get; }
}

/// <summary>The available and the required amount of an item, such as "2/3".</summary>
public interface ICellContentQuantityRequiredViewModel : ICellContentBaseViewModel
{
    int Quantity { get; }
    IReadOnlyModelItem<int> AvailableResourcesCount { get; }
    IReadOnlyModelItem<bool> IsEnough { get; }
}

public interface ICellContentHighlightingViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<bool> IsHighlighted { get; }
}

/// <summary>Shows a small lock in the corner of the cell.</summary>
public interface ICellContentLockViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<bool> IsLocked { get; }
}

/// <summary>Shows a large lock above the darkened cell.</summary>
public interface ICellContentBlockViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<bool> IsBlocked { get; }
}

public interface ICellContentSelectableViewModel : ICellContentBaseViewModel
{
    ModelItem<bool> Selected { get; }
}

public interface ICellContentChargeItemClickViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
    IReadOnlyModelItem<bool> ItemExist { get; }

    /// <summary>The price in gems for one charge item.</summary>
    int BuyoutCost { get; }

    void OnClickUse();
    void OnClickBuy();
}

public interface ICellContentChargeTimeViewModel : ICellContentBaseViewModel
{
    /// <summary>The minutes that the item adds to the charge of the battle analyzer.</summary>
    int Time { get; }
}

public interface ICellContentHoldHandlerViewModel : ICellContentBaseViewModel, IBaseHoldHandlerViewModel;

public interface ICellContentHoldHandlerViewModelInternal : ICellContentHoldHandlerViewModel
{
    void SetHoldTime(float seconds);
    void SetHoldInteractive(bool isInteractive);
}

public interface ICellContentImageFillAmountViewModel : ICellContentBaseViewModel
{
    float FillAmountValue { get; }
}

public interface ICellContentHeroChangeHpViewModel : ICellContentBaseViewModel
{
    /// <summary>The change of health in percent.</summary>
    int ChangeHpValue { get; }

    bool WasDead { get; }
}

public interface ICellContentLevelViewModel : ICellContentBaseViewModel
{
    LevelContainer LevelContainer { get; }
}

public interface ICellContentDropChanceViewModel : ICellContentBaseViewModel
{
    /// <summary>The probability of this drop, from 0 to 1.</summary>
    decimal Chance { get; }
}
