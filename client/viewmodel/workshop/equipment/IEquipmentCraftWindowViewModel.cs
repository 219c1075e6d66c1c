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

/// <summary>The window in which a piece of equipment is put together.</summary>
public interface IEquipmentCraftWindowViewModel : ICraftWindowViewModel
{
    IReadOnlyModelItem<RarityEnum> Rarity { get; }
    IReadOnlyModelItem<IReadOnlyList<IStatIntervalBaseViewModel>?> Stats { get; }

    /// <summary>One entry for each slot, null while it is empty.</summary>
    IReadOnlyModelItemList<IReadOnlyModelItem<IModItemViewModel?>> Mods { get; }
    IReadOnlyModelItem<bool> CanSelectMod { get; }

    /// <summary>The line under the craft button.</summary>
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
