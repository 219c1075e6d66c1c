using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>The tavern for the client session and for other models that change it.</summary>
public interface ITavernModelInternal : ITavernModel
{
    void SetStartData(
        TavernLevel level, TimerInitializeData deliveryTimer, IPrice addExtraCapacityCost, int extraCapacityStep,
        IEnumerable<string> baseClasses, IEnumerable<HeroClassInfo> allHeroClasses);

    void SetStartData(IEnumerable<Hero> purchasedHeroes, IEnumerable<Recruit> recruits);
    void SetLevel(TavernLevel level);
    void SetChangedTavernCapacity(int maxCapacity, int nextLevelMaxCapacity);

    void RestartTimer();
    void CompleteDelivery();
    void ClearOldMercenaries();
    void ProcessResultOfTheGenerationOfMercenaries(IEnumerable<Recruit> recruits);
    void ProcessResultOfThePurchaseHero(ulong recruitId, Hero hero);

    void AddHeroesToFree(IEnumerable<Hero> heroes);
    void AddHeroesToFree(Hero hero);

    /// <summary>Removes heroes from the tavern, for example because they leave with a car.</summary>
    /// <returns>The removed heroes, in the order of the IDs. IDs of heroes who are not in the tavern are ignored.</returns>
    List<Hero> RemoveHeroesFromFreeHeroes(IEnumerable<ulong> ids);

    void ProcessResultOfTheDismisseHero(ulong id);
    void ProcessResultOfTheLevelUpHero(ulong id, HeroLevel level);
    void ProcessResultOfThePromoteHero(ulong id, HeroLevel level, HeroPromotion promotion);
    void ProcessChangeStatsOfHero(ulong heroId, IEnumerable<Stat> creatureStats);
    void StartPromoteHero(IPrice price);
    void EndPromoteHero();

    bool HeroContainsEquipmentItem(ulong heroId, int index);
    bool HeroContainsTalismanItem(ulong heroId, int index);
    void EquipEquipmentResult(ulong heroId, int index, IEquipmentItem item);
    void EquipTalismanResult(ulong heroId, int index, ITalismanItem item);
    IItem UnequipEquipmentResult(ulong heroId, int index);
    IItem UnequipTalismanResult(ulong heroId, int index);
    TalismanItem GetHeroTalisman(ulong heroId, ulong talismanId);

    /// <summary>Notifies the listeners of the selected item again after its stats have changed.</summary>
    void UpdateSelectedItemsStats();
}

/// <summary>
/// The level data of the tavern from the server. The keys of the chances are the numeric values of <see cref="RarityEnum"/>.
/// </summary>
public sealed record TavernLevel(
    int Level,
    bool IsMaxLevel,
    int MaxHeroLevel,
    int NextMaxHeroLevel,
    IEnumerable<KeyValuePair<int, float>> Chances,
    IEnumerable<KeyValuePair<int, float>> NextLevelChances);
