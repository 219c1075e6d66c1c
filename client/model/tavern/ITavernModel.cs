using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>Provides the tavern's heroes, recruits and filters to the view-models and other models.</summary>
public interface ITavernModel : INewNotificationEntitiesHolder
{
    /// <summary>Raised when a recruit has become the player's hero.</summary>
    event Action<IHero>? HeroHired;

    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    /// <summary>
    /// The number of heroes up to which the player can hire recruits. Heroes on the map, on missions and in hospital count, too.
    /// </summary>
    IReadOnlyModelItem<int> Capacity { get; }

    IReadOnlyModelItem<int> NextLevelCapacity { get; }
    IReadOnlyModelItem<int> CurrentMaxHeroLevel { get; }
    IReadOnlyModelItem<int> NextMaxHeroLevel { get; }
    IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances { get; }
    IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> NextLevelChances { get; }
    IReadOnlyModelItem<IPrice?> AddExtraCapacityCost { get; }
    IReadOnlyModelItem<int> ExtraCapacityStep { get; }
    int SquadSize { get; }

    IReadOnlyModelItemList<IRecruit> Recruits { get; }
    IReadOnlyModelItem<IRecruit?> CurrentRecruit { get; }

    /// <summary>The recruits that the player has paid for, but whose hire the server has not confirmed yet.</summary>
    IReadOnlyModelItemList<ulong> PurchasingRecruits { get; }

    /// <summary>Whether the tavern has no recruits. The recruiting window then shows a large countdown to the next ones.</summary>
    IReadOnlyModelItem<bool> UpdateTavernTimerVisibility { get; }

    ITimerModel DeliveryTimer { get; }

    /// <summary>The heroes in the tavern. Heroes in cars, on missions or in hospital are not included.</summary>
    IReadOnlyModelItemList<IHero> FreeHeroes { get; }

    IReadOnlyModelItem<IHero?> CurrentHero { get; }

    /// <summary>True while the client waits for the response to a hero's level-up or promotion.</summary>
    IReadOnlyModelItem<bool> IsLevelUpHeroInProgress { get; }

    /// <summary>
    /// Whether the player has bought warehouse space for the equipment of a dismissed hero, but the server has not confirmed it yet. Until
    /// then, the price of further space is unknown.
    /// </summary>
    bool IsExpandingWarehouse { get; }

    int SelectedSlotIndex { get; set; }
    IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum { get; }
    IReadOnlyModelItem<IItem?> CurrentItem { get; }

    /// <summary>The action that runs after a hero has equipped or removed an item.</summary>
    Action? UpdateHeroEquip { get; set; }

    IReadOnlyModelItem<bool> AllFiltersByRarity { get; }
    IReadOnlyDictionary<RarityEnum, IReadOnlyModelItem<bool>> FiltersByRarity { get; }
    IReadOnlyModelItem<bool> AllFiltersByHeroClass { get; }
    IReadOnlyModelItemDictionary<string, IReadOnlyModelItem<bool>> FiltersByHeroClass { get; }

    /// <summary>The active filter. Changes to the filter checkboxes apply only after <see cref="SetFilter"/>.</summary>
    IReadOnlyModelItem<IFilterInfo> Filter { get; }

    void Leave();
    void ShowUpgradeDialog();
    void ShowAvailableMercenaries();
    void ShowPurchaseTavernCapacityDialog();
    void ShowFiltersDialog();
    void ShowHeroInfo();
    void LeaveSkillInfoDialogue();

    void PurchaseTavernCapacity();
    void DeliveryTimerTick();
    void SetCurrentRecruit(ulong recruitId);
    void BuyHero(IPrice price);

    void SetCurrentHero(IHero? hero);
    void LevelUpHero();
    void DismissHero();
    void DismissHeroWithExpandInventory(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId);
    void SendHeroesPowerAnalitycs(int power);

    /// <summary>Returns the items that need room in the warehouse before the current hero can be dismissed.</summary>
    IEnumerable<IItem> GetReturningEquipment();

    void SetEquipmentSlotEnum(EquipmentSlotEnum slot);
    void SetEquipmentItem(IItem? item);
    void EquipEquipment(ulong itemId);
    void UnequipEquipment(ulong itemId);
    void EquipTalisman(ulong itemId);
    void UnequipTalisman(ulong itemId);

    void AllFiltersByRarityClick();
    void FiltersByRarityClick(RarityEnum rarity);
    void AllFiltersByHeroClassClick();
    void FiltersByHeroClassClick(string key);
    void ClearAllFilters();
    void SetFilter();

    /// <summary>Resets the filter checkboxes to the active filter.</summary>
    void DiscardFilterChanges();
}
