using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>Moves items between the ground and the car's trunk. Items that are on the ground at the end are lost.</summary>
public interface ILootSyncModel
{
    /// <summary>
    /// The items on the ground: the loot of a battle, or in the camp the items that the player has removed from the trunk.
    /// </summary>
    IReadOnlyModelItemList<IItem> Loot { get; }
    IReadOnlyModelItemList<IItem> CarTrunk { get; }
    IReadOnlyModelItem<int> TrunkWeightCurrent { get; }
    IReadOnlyModelItem<int> TrunkWeightMaxCapacity { get; }

    /// <summary>
    /// Whether the client waits for the current contents of the trunk. Until then, the car still contains items that the player has
    /// removed.
    /// </summary>
    IReadOnlyModelItem<bool> IsTrunkRequested { get; }

    /// <summary>Puts all loot into the trunk and leaves. If an item is too heavy, stops there and returns false.</summary>
    bool CollectAllButtonPressed();
    void LeaveButtonPressed();

    /// <summary>Whether the trunk can carry the item, or one more item of the stack.</summary>
    bool HasRoomFor(IItem item);

    /// <summary>Asks the player whether he really wants to leave the items on the ground.</summary>
    void AskToLeave();
    void MoveToLoot(ulong id);

    /// <summary>
    /// Moves the item with this ID into the trunk. If it is a stack, moves only one item of it. Returns false if the trunk cannot carry it,
    /// or if it is not on the ground.
    /// </summary>
    bool MoveToTrunk(ulong id);

    /// <summary>Requests the current contents of the trunk from the server.</summary>
    void UpdateTrunk();
    void DiscardTrash();
    void ToDiscardtrashDialogue();
    void ShowLootItemInfo(ulong id);
    void ShowTrunkItemInfo(ulong id);
}

public interface ILootSyncModelInternal
{
    void SetTrunkItems(IEnumerable<IItem> trunkItems);
    void SetTrunkCapacity(int capacity);
    void CheckForLoot();
    void CheckForLootResult(IEnumerable<IItem> lootItems, IEnumerable<IItem> carItems);
}
