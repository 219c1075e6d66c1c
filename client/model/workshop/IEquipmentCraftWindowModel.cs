using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>
/// Configures the equipment that the player wants to craft: its recipe, its rarity and its mods. The server reserves the selected mods.
/// </summary>
public interface IEquipmentCraftWindowModel
{
    event Action OnCrafting;

    /// <summary>Raised when the crafting of an item has ended, even if it failed.</summary>
    event Action OnCraftFinished;

    IReadOnlyModelItem<RarityEnum> Rarity { get; }

    /// <summary>The recipe for the selected rarity.</summary>
    IReadOnlyModelItem<IReceipt?> Receipt { get; }
    IReadOnlyModelItem<IReadOnlyList<IReadOnlyStatIntervalBase>?> Stats { get; }
    IReadOnlyModelItemList<IReadOnlyModelItem<IModItem?>> Mods { get; }

    /// <summary>False while a mod is being moved into a slot or out of it.</summary>
    IReadOnlyModelItem<bool> CanSelectMod { get; }

    /// <summary>False from the call of <see cref="Craft"/> until the server has responded.</summary>
    IReadOnlyModelItem<bool> CanCraft { get; }

    void SetReceipt(IReceipt receipt);
    void SelectRarity();
    void SetRarity(RarityEnum rarity);
    void SelectMod(int index);
    void SetMod(int index, string modKey);
    void SetNoMod(int index);
    bool CanPut();

    /// <summary>Whether the rarity of each mod is at most that of the item.</summary>
    bool IsRaritiesFit();
    bool IsModsAssigned();
    void Craft();
    void Close();
}

public interface IEquipmentCraftWindowModelInternal
{
    void SetStartData();

    /// <summary>Requests the possible stats of the displayed item again, because they improve with the blacksmith's level.</summary>
    void UpdateStats();
    void AddReservedModItem(int index, ModItem modItem);
    IModItem? RemoveReservedModItem(int index);
    void ReleaseMods();
}
