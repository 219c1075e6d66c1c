using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Something that an item cell can show. The cell knows no kinds: it shows each of the abilities below that it finds.</summary>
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

/// <summary>Drawn on a blueprint's paper.</summary>
public interface ICellContentBlueprintViewModel : ICellContentBaseViewModel;

/// <summary>Drawn on a drawing's paper.</summary>
public interface ICellContentDrawingViewModel : ICellContentBaseViewModel;

public interface IModAmountViewModel : ICellContentBaseViewModel
{
    int ModAmount { get; }
}

/// <summary>A requirement as a line: "3 bolts".</summary>
public interface ICellContentNameAndCountRequiredViewModel : ICellContentNameViewModel
{
    int Quantity { get; }
    IReadOnlyModelItem<bool> IsEnough { get; }
}

/// <summary>A requirement as a counter: "2 / 3".</summary>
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

/// <summary>A small lock in the corner.</summary>
public interface ICellContentLockViewModel : ICellContentBaseViewModel
{
    IReadOnlyModelItem<bool> IsLocked { get; }
}

/// <summary>A shade and a large lock over the whole cell.</summary>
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

    /// <summary>In gems.</summary>
    int BuyoutCost { get; }

    void OnClickUse();
    void OnClickBuy();
}

public interface ICellContentChargeTimeViewModel : ICellContentBaseViewModel
{
    /// <summary>In minutes.</summary>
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
    /// <summary>In percent.</summary>
    int ChangeHpValue { get; }

    bool WasDead { get; }
}

public interface ICellContentLevelViewModel : ICellContentBaseViewModel
{
    LevelContainer LevelContainer { get; }
}

public interface ICellContentDropChanceViewModel : ICellContentBaseViewModel
{
    /// <summary>From 0 to 1.</summary>
    decimal Chance { get; }
}
