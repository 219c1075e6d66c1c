using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    Task<TAllItemsKeys> GetAllItemsKeys();
    Task CreateItem(TCreateItemInfo itemInfo);
    Task<IReadOnlyList<TQuest>> GetQuestsAsync();
    void ForceQuest(int questID, int nodeID);
    Task<IReadOnlyList<TSquad>> GetSquadsAsync();
    void ForceBattle(string squadKey, ThreatLevelEnum threatLevel);
    Task<TResource> ForceResource(ResourceEnum type, int amount);
    Task<TCurrency> ForceCurrency(CurrencyEnum type, int amount);
    Task<TEquipmentKeys> GetEquipmentKeys();
    Task<TAffixSlots> GetUniqueEquipmentSlots(string key);
    Task<TMods> GetCommonEquipmentMods(RarityEnum rarity);
    Task<TTalismanStatBonuses> GetTalismanBonuses();
    Task CreateTalisman(string key, int level, IEnumerable<string> perks, IEnumerable<IReadOnlyStat> stats);
    Task CraftUniqueEquipment(string key, int blacksmithLevel, IEnumerable<TAffixSlot> configuredSlots);
    Task CraftCommonEquipment(string key, int blacksmithLevel, RarityEnum rarity, IEnumerable<TMod> configuredMods);

    /// <summary>Delivers a pack of gems or a special offer as if the player had paid for it in a store.</summary>
    void BuyInTrialStore(string key);
}

// This part sends the requests of the developer tools. A host without these tools rejects them, which closes the connection.
public sealed partial class ClientSession
{
    public async Task<TAllItemsKeys> GetAllItemsKeys()
    {
        var keys = await ExecuteAsync(Calls.GetAllItemsKeys);
        return new(
            ModItems: keys.ModItems,
            ChestItems: keys.ChestItems,
            CraftItems: keys.CraftItems,
            QuestItems: keys.QuestItems,
            ContractItems: keys.ContractItems,
            TalismanItems: keys.TalismanItems,
            BlueprintItems: keys.BlueprintItems,
            NaniteItems: keys.NaniteItems);
    }

    public Task CreateItem(TCreateItemInfo itemInfo) =>
        CreateItemAsync(Calls.CreateItem, new Msg.TCreateItemMessage(itemInfo.ItemKey, (int)itemInfo.ItemType, itemInfo.ItemCount));

    public async Task<IReadOnlyList<TQuest>> GetQuestsAsync() =>
    [
        .. (await ExecuteAsync(Calls.GetQuests)).Quests
            .Select(quest => new TQuest(quest.ID, [.. quest.Nodes.Select(node => new TNode(node.ID, node.Stage, node.NodeType))])),
    ];

    public void ForceQuest(int questID, int nodeID) => Send(Calls.ForceQuest, new Msg.TQuestRequest(questID, nodeID));

    public async Task<IReadOnlyList<TSquad>> GetSquadsAsync() =>
    [
        .. (await ExecuteAsync(Calls.GetSquads)).Squads
            .Select(squad => new TSquad(squad.Key, squad.LocationKey, (ThreatLevelEnum)squad.ThreatLevel)),
    ];

    public void ForceBattle(string squadKey, ThreatLevelEnum threatLevel) =>
        Send(Calls.ForceBattle, new Msg.TBattleRequest(squadKey, (int)threatLevel));

    public async Task<TResource> ForceResource(ResourceEnum type, int amount)
    {
        var forced = await ExecuteAsync(Calls.ForceResource, new((int)type, amount));
        Models.PlayerResourcesModel.SetResources((ResourceEnum)forced.ResourceType, forced.Amound);
        return new((ResourceEnum)forced.ResourceType, forced.Amound);
    }

    public async Task<TCurrency> ForceCurrency(CurrencyEnum type, int amount)
    {
        var forced = await ExecuteAsync(Calls.ForceCurrency, new((int)type, amount));
        Models.PlayerCurrenciesModel.Set((CurrencyEnum)forced.CurrencyType, forced.Amound);
        return new((CurrencyEnum)forced.CurrencyType, forced.Amound);
    }

    public async Task<TEquipmentKeys> GetEquipmentKeys()
    {
        var keys = await ExecuteAsync(Calls.GetEquipmentKeys);
        return new(keys.UniqueKeys, keys.CommonKeys);
    }

    public async Task<TAffixSlots> GetUniqueEquipmentSlots(string key)
    {
        var piece = await ExecuteAsync(Calls.GetUniqueEquipmentSlots, key);
        return new(piece.Key, piece.Deviation, ToAffixSlots(piece.Slots));
    }

    public async Task<TMods> GetCommonEquipmentMods(RarityEnum rarity)
    {
        var answer = await ExecuteAsync(Calls.GetCommonEquipmentMods, (int)rarity);
        return new((RarityEnum)answer.Rarity, answer.Deviation, [.. answer.Mods.Select(mod => new TMod(mod.Key, ToAffixSlots(mod.Slots)))]);
    }

    public async Task<TTalismanStatBonuses> GetTalismanBonuses() => new(
    [
        .. (await ExecuteAsync(Calls.GetTalismanBonuses)).Stats
            .Select(bonus => new TTalismanStat(bonus.TalismanKey, bonus.Level, StatFactory.CreateTalismanStat(bonus.StatInterval))),
    ]);

    public Task CreateTalisman(string key, int level, IEnumerable<string> perks, IEnumerable<IReadOnlyStat> stats) => CreateItemAsync(
        Calls.CreateTalisman,
        new Msg.TTalismanCreateRequest(key, level, perks, stats.Select(stat => new Msg.Stat((int)stat.Type, stat.Value.Value))));

    public Task CraftUniqueEquipment(string key, int blacksmithLevel, IEnumerable<TAffixSlot> configuredSlots) =>
        CraftConfiguredAsync(
            Calls.CraftUniqueEquipment, new Msg.TUniqueEquipmentCraftRequest(key, blacksmithLevel, ToRolls(configuredSlots)));

    public Task CraftCommonEquipment(string key, int blacksmithLevel, RarityEnum rarity, IEnumerable<TMod> configuredMods)
    {
        var mods = configuredMods.Select(mod => new Msg.TEquipmentSelectedModMessage(mod.Key, ToRolls(mod.Slots)));
        return CraftConfiguredAsync(
            Calls.CraftCommonEquipment, new Msg.TCommonEquipmentCraftRequest(key, blacksmithLevel, (int)rarity, mods));
    }

    public void BuyInTrialStore(string key) =>
        ExecuteAsync(Calls.BuyInTrialStore, key).ApplyThenRelease(Models.ShopModel.ResetRequests, sale =>
        {
            ReportSale(sale.OfferId, sale.PurchaseNumber);
            CompletePurchase(new Consumation(sale.OfferId, sale.IsOfferRemoved, sale.ConsumeOfferResult));
        });

    private static TAffixSlot[] ToAffixSlots(IEnumerable<Msg.TEquipmentAffixSlotMessage> slots) =>
    [
        .. slots.Select(slot => new TAffixSlot(
            [.. slot.Affixes.Select(affix => new TAffix(affix.Key, (StatType)affix.Type, (int)affix.Value, affix.Delta))])),
    ];

    private static IEnumerable<Msg.TEquipmentSelctedAffixMessage> ToRolls(IEnumerable<TAffixSlot> slots) =>
        slots.Select(slot => slot.Affixes[slot.SelectedAffix])
            .Select(affix => new Msg.TEquipmentSelctedAffixMessage(affix.Key, affix.Roll));

    private async Task CreateItemAsync<TRequest>(Call<TRequest, Msg.ItemsHolderChangeMessage> call, TRequest request) =>
        ChangeItemsContainer(Models.WarehouseModel, await ExecuteAsync(call, request));

    private async Task CraftConfiguredAsync<TRequest>(Call<TRequest, Msg.CraftItemResponse> call, TRequest request)
    {
        Msg.CraftItemResponse crafted = await ExecuteAsync(call, request);
        SubtractPrice(PriceFactory.GetPrice(crafted.PricePaid));
        ChangeItemsContainer(Models.WarehouseModel, crafted.ItemsChanges);
    }
}
