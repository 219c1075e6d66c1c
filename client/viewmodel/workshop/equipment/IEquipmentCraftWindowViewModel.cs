using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

public enum EquipmentCraftWindowTipMessage
{
    Ok,
    EmptyModSlots,
    RaritiesDoesNotMatch,
    NotEnoughResources,
}

public enum EquipmentCraftWindowTipType
{
    Info,
    Warning,
    Error,
}

/// <summary>View-model of the window in which the player crafts equipment, after selecting its rarity and its mods.</summary>
public interface IEquipmentCraftWindowViewModel : ICraftWindowViewModel
{
    IReadOnlyModelItem<RarityEnum> Rarity { get; }
    IReadOnlyModelItem<IReadOnlyList<IStatIntervalBaseViewModel>?> Stats { get; }

    /// <summary>The mods in the slots. An empty slot contains null.</summary>
    IReadOnlyModelItemList<IReadOnlyModelItem<IModItemViewModel?>> Mods { get; }
    IReadOnlyModelItem<bool> CanSelectMod { get; }

    /// <summary>The message above the craft button.</summary>
    IReadOnlyModelItem<KeyValuePair<EquipmentCraftWindowTipMessage, EquipmentCraftWindowTipType>> Tip { get; }

    void SelectRarity();
    void SetRarity(RarityEnum rarity);
    void SelectMod(int index);
    void SetMod(int index, string modKey);
    void SetNoMod(int index);
    bool CanPut();
    bool IsRaritiesFit();
    bool IsModsAssigned();
}
