using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>Puts a piece of equipment together: its design, its rarity, and the mods that the server holds reserved for it.</summary>
public interface IEquipmentCraftWindowModel
{
    event Action OnCrafting;

    /// <summary>Raised also for a craft that failed.</summary>
    event Action OnCraftFinished;

    IReadOnlyModelItem<RarityEnum> Rarity { get; }

    /// <summary>The design in the chosen rarity.</summary>
    IReadOnlyModelItem<IReceipt?> Receipt { get; }
    IReadOnlyModelItem<IReadOnlyList<IReadOnlyStatIntervalBase>?> Stats { get; }
    IReadOnlyModelItemList<IReadOnlyModelItem<IModItem?>> Mods { get; }

    /// <summary>False while a mod is on its way into a slot or out of it.</summary>
    IReadOnlyModelItem<bool> CanSelectMod { get; }

    /// <summary>False while a craft is on its way, whose price is not taken yet.</summary>
    IReadOnlyModelItem<bool> CanCraft { get; }

    void SetReceipt(IReceipt receipt);
    void SelectRarity();
    void SetRarity(RarityEnum rarity);
    void SelectMod(int index);
    void SetMod(int index, string modKey);
    void SetNoMod(int index);
    bool CanPut();

    /// <summary>Whether no mod is rarer than the item.</summary>
    bool IsRaritiesFit();
    bool IsModsAssigned();
    void Craft();
    void Close();
}

public interface IEquipmentCraftWindowModelInternal
{
    void SetStartData();

    /// <summary>Asks again what the shown piece may become: a smith who has learnt makes better ones.</summary>
    void UpdateStats();
    void AddReservedModItem(int index, ModItem modItem);
    IModItem? RemoveReservedModItem(int index);
    void ReleaseMods();
}
