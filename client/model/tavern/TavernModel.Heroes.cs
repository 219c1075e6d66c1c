using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Tavern;

// This part manages the heroes in the tavern, and the player's actions on the selected hero.
public sealed partial class TavernModel
{
    private const string MaxSquadPowerKey = "maxsquadpower";

    private readonly ModelItemList<Hero> freeHeroes = [];
    private readonly ModelItemWithoutCheck<IHero?> currentHero = new(null);
    private readonly PendingRequest isLevelUpHeroInProgress = new(client);
    private readonly ModelItemWithoutCheck<EquipmentSlotEnum> selectedSlotEnum = new(EquipmentSlotEnum.Weapon);
    private readonly ModelItemWithoutCheck<IItem?> currentItem = new(null);
    private ulong dismissedWithExpansion;

    public IReadOnlyModelItemList<IHero> FreeHeroes => freeHeroes;
    public IReadOnlyModelItem<IHero?> CurrentHero => currentHero;
    public IReadOnlyModelItem<bool> IsLevelUpHeroInProgress => isLevelUpHeroInProgress;
    public bool IsExpandingWarehouse => FindFreeHero(dismissedWithExpansion) is { DismissInProgress.Value: true };
    public int SelectedSlotIndex { get; set; }
    public IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum => selectedSlotEnum;
    public IReadOnlyModelItem<IItem?> CurrentItem => currentItem;
    public Action? UpdateHeroEquip { get; set; }

    private ulong CurrentHeroId => currentHero.Value?.Id ?? throw new InvalidOperationException("No hero is selected");

    public void SetCurrentHero(IHero? hero) => currentHero.Set(hero);

    public void AddHeroesToFree(IEnumerable<Hero> heroes) => freeHeroes.AddRange(heroes);

    public void AddHeroesToFree(Hero hero) => freeHeroes.Add(hero);

    public List<Hero> RemoveHeroesFromFreeHeroes(IEnumerable<ulong> ids)
    {
        List<Hero> leaving = [.. ids.Distinct().Select(FindFreeHero).OfType<Hero>()];
        freeHeroes.RemoveRange(leaving);
        return leaving;
    }

    public IEnumerable<IItem> GetReturningEquipment()
    {
        if (currentHero.Value is not { Equipment.Count: > 0 } leaving) return [];

        // Heroes with a pending dismissal are included, because their equipment has not reached the warehouse yet.
        return freeHeroes.Where(hero => hero == leaving || hero.DismissInProgress.Value).SelectMany(hero => hero.Equipment.Values);
    }

    public void DismissHero()
    {
        if (MarkForDismissal() is { } hero) client.Session.DismissHero(hero.Id);
    }

    public void DismissHeroWithExpandInventory(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId)
    {
        if (MarkForDismissal() is not { } hero) return;

        dismissedWithExpansion = hero.Id;
        client.Session.DismissHeroWithExpandInventory(hero.Id, upgradesQuantityNeeded, spendId);
    }

    public void ProcessResultOfTheDismisseHero(ulong id)
    {
        Hero hero = GetFreeHero(id);
        hero.SetDismissInProgress(false);
        freeHeroes.Remove(hero);
        if (id == dismissedWithExpansion) dismissedWithExpansion = 0;
    }

    public void LevelUpHero()
    {
        if (isLevelUpHeroInProgress || currentHero.Value?.UpgradePrice.Value is not { } price || !wallet.CanPay(price)) return;

        isLevelUpHeroInProgress.Set(true);
        wallet.ReserveWhile(isLevelUpHeroInProgress, price);
        client.Session.LevelUpHero(CurrentHeroId);
    }

    public void ProcessResultOfTheLevelUpHero(ulong id, HeroLevel level)
    {
        level.ApplyTo(GetFreeHero(id));
        isLevelUpHeroInProgress.Set(false);
    }

    public void StartPromoteHero(IPrice price)
    {
        isLevelUpHeroInProgress.Set(true);
        wallet.ReserveWhile(isLevelUpHeroInProgress, price);
    }

    public void EndPromoteHero() => isLevelUpHeroInProgress.Set(false);

    public void ProcessResultOfThePromoteHero(ulong id, HeroLevel level, HeroPromotion promotion)
    {
        Hero hero = GetFreeHero(id);
        promotion.ApplyTo(hero);
        level.ApplyTo(hero);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.BarPromote);
    }

    public void ProcessChangeStatsOfHero(ulong heroId, IEnumerable<Stat> creatureStats) =>
        GetFreeHero(heroId).HandleStatchange(creatureStats);

    public void SendHeroesPowerAnalitycs(int power)
    {
        if (power <= OxmirePlayerPrefs.GetInt(MaxSquadPowerKey)) return;

        OxmireAnalytics.Report(() => new PubProgress(power));
        OxmirePlayerPrefs.SetInt(MaxSquadPowerKey, power);
        OxmirePlayerPrefs.Save();
    }

    public void SetEquipmentSlotEnum(EquipmentSlotEnum slot) => selectedSlotEnum.Set(slot);

    public void SetEquipmentItem(IItem? item) => currentItem.Set(item);

    public void UpdateSelectedItemsStats() => currentItem.Set(currentItem.Value);

    public void EquipEquipment(ulong itemId) => client.Session.EquipEquipment(CurrentHeroId, SelectedSlotIndex, itemId);

    public void UnequipEquipment(ulong itemId) => client.Session.UnequipEquipment(CurrentHeroId, SelectedSlotIndex, itemId);

    public void EquipTalisman(ulong itemId) => client.Session.EquipTalisman(CurrentHeroId, SelectedSlotIndex, itemId);

    public void UnequipTalisman(ulong itemId) => client.Session.UnequipTalisman(CurrentHeroId, SelectedSlotIndex, itemId);

    public bool HeroContainsEquipmentItem(ulong heroId, int index) => GetFreeHero(heroId).Equipment.ContainsKey(index);

    public bool HeroContainsTalismanItem(ulong heroId, int index) => GetFreeHero(heroId).Talismans.ContainsKey(index);

    public TalismanItem GetHeroTalisman(ulong heroId, ulong talismanId) =>
        (TalismanItem)GetFreeHero(heroId).Talismans.Values.First(talisman => talisman.Id == talismanId);

    public void EquipEquipmentResult(ulong heroId, int index, IEquipmentItem item)
    {
        GetFreeHero(heroId).Equip(index, item);
        ShowInSlot(item);
    }

    public void EquipTalismanResult(ulong heroId, int index, ITalismanItem item)
    {
        GetFreeHero(heroId).Equip(index, item);
        ShowInSlot(item);
    }

    public IItem UnequipEquipmentResult(ulong heroId, int index)
    {
        Hero hero = GetFreeHero(heroId);
        IItem item = hero.Equipment[index];
        hero.UnequipEquipment(index);
        ShowInSlot(null);
        return item;
    }

    public IItem UnequipTalismanResult(ulong heroId, int index)
    {
        Hero hero = GetFreeHero(heroId);
        IItem item = hero.Talismans[index];
        hero.UnequipTalisman(index);
        ShowInSlot(null);
        return item;
    }

    private void ReplaceHeroes(IEnumerable<Hero> heroes)
    {
        freeHeroes.Set([.. heroes]);

        // A window can stay open during a reconnect. It then has to show the newly loaded hero, because later responses change only that
        // object.
        if (currentHero.Value is not { } shown) return;

        currentHero.Set(FindFreeHero(shown.Id));
        currentItem.Set(currentHero.Value?.GetItemIn(selectedSlotEnum, SelectedSlotIndex));
    }

    /// <summary>Marks the current hero as being dismissed. Returns null if the hero no longer exists after a reconnect.</summary>
    private Hero? MarkForDismissal()
    {
        Hero? hero = currentHero.Value is { } shown ? FindFreeHero(shown.Id) : null;
        hero?.SetDismissInProgress(true);
        return hero;
    }

    private void ShowInSlot(IItem? item)
    {
        currentItem.Set(item);
        UpdateHeroEquip?.Invoke();
    }

    private Hero? FindFreeHero(ulong id) => freeHeroes.FirstOrDefault(hero => hero.Id == id);

    private Hero GetFreeHero(ulong id, [CallerMemberName] string caller = "") => FindFreeHero(id)
        ?? throw new InvalidOperationException(
            $"[(IHeroContainerInternal)TavernModel.{caller}] purchased heroes not contains hero with id: {id}");
}
