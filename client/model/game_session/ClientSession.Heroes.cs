using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void LevelUpHero(ulong id);
    void EquipEquipment(ulong heroId, int index, ulong itemId);
    void UnequipEquipment(ulong heroId, int index, ulong itemId);
    void EquipTalisman(ulong heroId, int index, ulong itemId);
    void UnequipTalisman(ulong heroId, int index, ulong itemId);
    Task GenerateDataToPromoteHeroDialog(ulong heroId);
    void PromoteHero(ulong id, string classKey);
    void DismissHero(ulong id);
    void DismissHeroWithExpandInventory(ulong heroId, IReadOnlyDictionary<InventoryState, int> upgradesQuantity, long spendId);
    void SetSelectedTacticInHero(ulong heroId, int tacticId);
}

public sealed partial class ResponseHandlerModel
{
    public ITacticsModelInternal TacticsModel => Get<ITacticsModelInternal>();
    public IPromoteHeroModelInternal PromoteHeroModel => Get<IPromoteHeroModelInternal>();
    public IHeroInfoModelInternal HeroInfoModel => Get<IHeroInfoModelInternal>();
}

// This part handles the player's actions with a hero in town. The server sends no data about changes of equipment, so the client applies
// them before it sends them.
public sealed partial class ClientSession
{
    public void LevelUpHero(ulong id) => Send(Calls.LevelUpHero, id);

    public void EquipEquipment(ulong heroId, int index, ulong itemId)
    {
        ITavernModelInternal tavern = Models.TavernModel;
        if (tavern.HeroContainsEquipmentItem(heroId, index)) PutIntoWarehouse(tavern.UnequipEquipmentResult(heroId, index));
        tavern.EquipEquipmentResult(heroId, index, (IEquipmentItem)Models.WarehouseModel.RemoveItem(itemId));
        Send(Calls.EquipEquipment, new Msg.HeroEquipRequest(heroId, index, itemId));
    }

    public void UnequipEquipment(ulong heroId, int index, ulong itemId)
    {
        PutIntoWarehouse(Models.TavernModel.UnequipEquipmentResult(heroId, index));
        Send(Calls.UnequipEquipment, new Msg.HeroEquipRequest(heroId, index, itemId));
    }

    public void EquipTalisman(ulong heroId, int index, ulong itemId)
    {
        ITavernModelInternal tavern = Models.TavernModel;
        if (tavern.HeroContainsTalismanItem(heroId, index)) PutIntoWarehouse(tavern.UnequipTalismanResult(heroId, index));
        tavern.EquipTalismanResult(heroId, index, (ITalismanItem)Models.WarehouseModel.RemoveItem(itemId));
        Send(Calls.EquipTalisman, new Msg.HeroEquipRequest(heroId, index, itemId));
    }

    public void UnequipTalisman(ulong heroId, int index, ulong itemId)
    {
        PutIntoWarehouse(Models.TavernModel.UnequipTalismanResult(heroId, index));
        Send(Calls.UnequipTalisman, new Msg.HeroEquipRequest(heroId, index, itemId));
    }

    public async Task GenerateDataToPromoteHeroDialog(ulong heroId)
    {
        Msg.PromoteHeroDataResponse answer = await ExecuteAsync(Calls.GenerateDataToPromoteHero, heroId);
        if (answer.Data.Count == 0) throw new NullReferenceException("No one class for upgrade in tabbles");

        Models.PromoteHeroModel.PromoteHeroDataValue =
        [
            .. answer.Data.Select(choice => new PromoteHeroData(
                GenerateSkills(choice.Skills), choice.Key, (CharacterRoleEnum)choice.Role, PriceFactory.GetPrice(choice.CurrencyCost))),
        ];
    }

    public void PromoteHero(ulong id, string classKey) => Send(Calls.PromoteHero, new Msg.PromoteHeroRequest(id, classKey));

    public void DismissHero(ulong id) => Send(Calls.DismissHero, id);

    public void DismissHeroWithExpandInventory(ulong heroId, IReadOnlyDictionary<InventoryState, int> upgradesQuantity, long spendId) =>
        ExecuteAsync(
            Calls.DismissHeroWithExpandInventory,
            new(heroId, upgradesQuantity.Select(tab => new Msg.ExpandInventoryRequest((int)tab.Key, tab.Value))))
        .ContinueWithCallbacks(answer =>
        {
            ConfirmExpansions(answer.ExpandInventoryResponse, spendId);
            DismissHeroResult(answer.DismissHeroResponse);
        });

    public void SetSelectedTacticInHero(ulong heroId, int tacticId) =>
        Send(Calls.SetSelectedTacticInHero, new Msg.SetTacticOnHeroRequest(heroId, tacticId));

    [RemotingMethod(nameof(Pushes.LevelUpHeroResult))]
    public void LevelUpHeroResult(Msg.LevelUpHeroResponse result)
    {
        IPrice paid = PriceFactory.GetPrice(result.XPPriceForSubstruct);
        SubtractPrice(paid);
        Models.TavernModel.ProcessResultOfTheLevelUpHero(result.Id, new HeroLevel(
            result.HeroLevel, result.LevelWithoutMasterLevelClasses, result.IsMaxHeroLevel, result.IsMaxMasterClassLevel,
            PriceFactory.FindPrice(result.NextLevelUpCost)));
        Models.TavernModel.ProcessChangeStatsOfHero(result.Id, result.BaseStats.Select(StatFactory.Create));

        OxmireAnalytics.Report(() => new ProgressCharacterLevelUp(
            result.ClassKey, result.HeroLevel, (RarityEnum)result.Rarity,
            paid.PriceUnits.OfType<ICurrencyPriceUnit>().Sum(unit => unit.Amount)));
    }

    [RemotingMethod(nameof(Pushes.PromoteHeroResult))]
    public void PromoteHeroResult(Msg.PromoteHeroResponse result)
    {
        Msg.HeroResponse hero = result.Hero;
        Models.TavernModel.ProcessResultOfThePromoteHero(hero.Id, HeroFactory.GetLevel(hero), new HeroPromotion(
            hero.Key, hero.MasterLevel, hero.ClassWeapon, GenerateSkills(hero.Skills), (CharacterRoleEnum)hero.Role, hero.TalismanCount));
        Models.TavernModel.ProcessChangeStatsOfHero(hero.Id, hero.BaseStats.Select(StatFactory.Create));
        SubtractPrice(PriceFactory.GetPrice(result.Price));
        ChangeItemsContainer(Models.WarehouseModel, result.ItemsChanges);

        OxmireAnalytics.Report(() => new ProgressClassChanged(hero.Key));
        OxmireAnalytics.Report(() => result.Price.PriceUnits.Select(unit => new EconomyClassChange(KeyOf(unit), unit.Amount)));
        Models.TavernModel.EndPromoteHero();

        static string KeyOf(Msg.PriceUnitMessage unit) => (PriceUnitEnum)unit.Type switch
        {
            PriceUnitEnum.CurrencyPriceUnitMessage => $"{(CurrencyEnum)unit.CurrencyType}".ToLowerInvariant(),
            PriceUnitEnum.ResourcePriceUnitMessage => $"{(ResourceEnum)unit.ResourceType}".ToLowerInvariant(),
            _ => unit.ItemKey,
        };
    }

    [RemotingMethod(nameof(Pushes.DismissHeroResult))]
    public void DismissHeroResult(Msg.DismissHeroResponse result)
    {
        Models.TavernModel.ProcessResultOfTheDismisseHero(result.Id);
        PutBackIntoWarehouse(result.InventoryChanges);
        Models.PlayerCurrenciesModel.Add(CurrencyEnum.Exp, result.XPCountForAdd);

        OxmireAnalytics.Report(
            () => new ProgressMercenaryFire(ProgressMercenaryFire.SourceEnum.char_info, result.HeroClassKey, result.HeroLevel));
        OxmireAnalytics.Report(() => new EconomyMercenaryDismissLose(result.XPCountLoss));
    }

    private static List<Skill> GenerateSkills(IEnumerable<Msg.SkillResponse> skills) => [.. skills.Select(SkillFactory.Create)];

    private void SetStartHeroesContainerData(Msg.HeroesContainerStartData data)
    {
        Models.TavernModel.SetStartData(data.Heroes.Select(ToHero), data.Recruits.Select(ToRecruit));
        Models.HeroInfoModel.ResetRequest();
    }

    private Hero ToHero(Msg.HeroResponse hero) => HeroFactory.Create(hero, Models.CreatureConstants);

    /// <summary>
    /// Moves an item from a hero to the warehouse. The item gets no marker for new items, because the player already knows it.
    /// </summary>
    private void PutIntoWarehouse(IItem item)
    {
        Models.WarehouseModel.AddItem((Item)item);
        Models.NewNotificationProvider.SetEntityDisplayed(item);
    }

    /// <summary>Applies a change that returns known items to the warehouse. They get no marker for new items.</summary>
    private void PutBackIntoWarehouse(Msg.ItemsHolderChangeMessage change)
    {
        ChangeItemsContainer(Models.WarehouseModel, change);
        Models.NewNotificationProvider.SetEntitiesDisplayed(change.AddedItems.Select(ItemFactory.GetItem));
    }
}
