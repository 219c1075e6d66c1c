using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>Moves items between the ground and the car's trunk. What lies on the ground at the end is lost.</summary>
public interface ILootSyncModel
{
    /// <summary>What a fight has left, or in the camp what the player throws out.</summary>
    IReadOnlyModelItemList<IItem> Loot { get; }
    IReadOnlyModelItemList<IItem> CarTrunk { get; }
    IReadOnlyModelItem<int> TrunkWeightCurrent { get; }
    IReadOnlyModelItem<int> TrunkWeightMaxCapacity { get; }

    /// <summary>Loads everything and leaves; stops at the first unit that is too heavy, and says so.</summary>
    bool CollectAllButtonPressed();
    void LeaveButtonPressed();

    /// <summary>Whether the trunk can carry one unit more of it.</summary>
    bool HasRoomFor(IItem item);

    /// <summary>Opens the question whether what lies on the ground is really to stay there.</summary>
    void AskToLeave();
    void MoveToLoot(ulong id);

    /// <summary>Loads one unit, if the trunk can carry it.</summary>
    bool MoveToTrunk(ulong id);

    /// <summary>Asks for the trunk as the server has it.</summary>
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
