using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Items;
using static Brassfold.Cinderlot.Model.Analytics.EconomyWorkshopResourceUsage;
using static Brassfold.Cinderlot.Model.Analytics.ProgressCityBuildingUpgrade;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void ZelkorAnalytics(Msg.AnalyticsRequest request);
}

public sealed partial class ResponseHandlerModel
{
    public IVantorelleEventHandlerInternal VantorelleEventHandler => Get<IVantorelleEventHandlerInternal>();
}

// This part contains methods that report events to analytics. The other parts also report events directly with OxmireAnalytics.Report.
public sealed partial class ClientSession
{
    public void ZelkorAnalytics(Msg.AnalyticsRequest request) => Send(Calls.ZelkorAnalytics, request);

    private static void ReportServiceUsage(ServiceTypeEnum service, int index, Msg.PriceMessage? price)
    {
        if (price?.PriceUnits is [{ Type: (int)PriceUnitEnum.CurrencyPriceUnitMessage } cost, ..])
            OxmireAnalytics.Report(() => new EconomyServiceUsage(service, index, (CurrencyEnum)cost.CurrencyType, cost.Amount));
    }

    private static void ReportCurrency(EconomyPlayerGetCurrency.SourceEnum source, IEnumerable<KeyValuePair<int, int>> amounts) =>
        OxmireAnalytics.Report(() => amounts.Select(entry => new EconomyPlayerGetCurrency(source, (CurrencyEnum)entry.Key, entry.Value)));

    private static void ReportResources(EconomyPlayerGetResource.SourceEnum source, IEnumerable<KeyValuePair<int, float>> amounts) =>
        OxmireAnalytics.Report(() => amounts.Select(entry => new EconomyPlayerGetResource(source, (ResourceEnum)entry.Key, entry.Value)));

    private static void ReportManorUpgrade(ResourceEnum storage, int level)
    {
        BuildingsEnum? building = storage switch
        {
            ResourceEnum.Fuel => BuildingsEnum.manor_fuel,
            ResourceEnum.Scrap => BuildingsEnum.manor_scrap,
            ResourceEnum.Parts => BuildingsEnum.manor_parts,
            ResourceEnum.ElectronicParts => BuildingsEnum.manor_electronic_parts,
            ResourceEnum.RareOre => BuildingsEnum.manor_rareore,
            _ => null,
        };
        if (building is { } upgraded) OxmireAnalytics.Report(() => new ProgressCityBuildingUpgrade(upgraded, level));
    }

    private static void ReportQuestOption(string optionKey)
    {
        OxmireAnalytics.Report(() => new QuestOptionSelected(optionKey));
        if (optionKey == QuestOptionTutorialCityAttack.OptionKey) OxmireAnalytics.Report(() => new QuestOptionTutorialCityAttack());
    }

    private static void ReportWorkshopResourceUsage(Msg.PriceMessage price, Msg.ItemsHolderChangeMessage? items)
    {
        ResultTypeEnum result = (ItemEnum?)items?.AddedItems.Concat(items.ChangedItems).FirstOrDefault()?.Type switch
        {
            ItemEnum.CraftItem => ResultTypeEnum.craft_material,
            ItemEnum.ModItem => ResultTypeEnum.mod,
            ItemEnum.EquipmentItem => ResultTypeEnum.equipment,
            _ => ResultTypeEnum.other,
        };

        OxmireAnalytics.Report(() => price.PriceUnits.Select(Describe).OfType<BaseAnalyticsEvent>());

        // Creates the event for one part of a price. Returns null for currencies, because the event has no type for them.
        EconomyWorkshopResourceUsage? Describe(Msg.PriceUnitMessage unit) => (PriceUnitEnum)unit.Type switch
        {
            PriceUnitEnum.ResourcePriceUnitMessage =>
                new(TypeEnum.Resource, $"resource_{(ResourceEnum)unit.ResourceType}".ToLowerInvariant(), unit.Amount, result),
            PriceUnitEnum.ModItemPriceUnitMessage => new(TypeEnum.ModItem, unit.ItemKey, unit.Amount, result),
            PriceUnitEnum.CraftItemPriceUnitMessage => new(TypeEnum.CraftItem, unit.ItemKey, unit.Amount, result),
            PriceUnitEnum.QuestItemPriceUnitMessage => new(TypeEnum.QuestItem, unit.ItemKey, unit.Amount, result),
            PriceUnitEnum.BlueprintItemPriceUnitMessage => new(TypeEnum.BlueprintItem, unit.ItemKey, unit.Amount, result),
            _ => null,
        };
    }

    /// <summary>
    /// Reports each stack of crafting materials that has grown, with its new total. Must be called before the changes are applied, because
    /// it compares them with the old stacks.
    /// </summary>
    private void ReportCraftMaterial(EconomyGetCraftMaterial.CraftMaterialSourceEnum source, Msg.ItemsHolderChangeMessage? items)
    {
        if (items is null) return;

        OxmireAnalytics.Report(() =>
            from item in items.AddedItems.Concat(items.ChangedItems)
            where item.Type == (int)ItemEnum.CraftItem && item.Count > CountOwned(item.Id)
            select new EconomyGetCraftMaterial(item.Key, source, item.Count));

        int CountOwned(ulong id) =>
            Models.WarehouseModel.Items.OfType<ICraftItem>().FirstOrDefault(stack => stack.Id == id)?.Count.Value ?? 0;
    }
}
