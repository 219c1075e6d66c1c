using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Data;

// This file only converts shop offers to records. The shop's factories do the reverse, because they also create offers from tables.
public static partial class Data
{
    private static Save.V16.Stock GetStock(IEnumerable<Offer> offers) => new(offers.Select(GetOffer));

    private static Save.V16.Offer GetOffer(Offer offer)
    {
        Save.V16.Offer record = offer switch
        {
            CommonOffer common => new()
            {
                Type = (int)OfferEnum.CommonOffer,
                Price = GetPrice(common.Price),
                Quantity = common.Quantity,
                IsRepurchasable = common.IsRepurchasable,
                LimitType = (int)common.LimitType,
            },
            SpecialOffer special => new()
            {
                Type = (int)OfferEnum.SpecialOffer,
                ActivatingTime = special.ActivatingTime.Ticks,
                EndTime = special.EndTime.Ticks,
                WasShown = special.WasShown,
                DailyOffer = special.DailyOffer,
                DailyOfferIndex = special.DailyOfferIndex,
            },
            _ => throw new NotSupportedException($"{offer.GetType().Name} is not supported in Data.GetOffer"),
        };

        record.Id = offer.Id;
        record.Key = offer.Key;
        record.OfferContent.Add(offer.OfferContent.Select(GetOfferContent));
        return record;
    }

    private static Save.V16.OfferContent GetOfferContent(OfferContent content)
    {
        return content switch
        {
            ItemOfferContent goods => OfItem(OfferContentEnum.ItemOfferContent, goods.Rarity, goods.Item),
            BlueprintOfferContent goods => OfItem(OfferContentEnum.BlueprintOfferContent, goods.Rarity, goods.Item),
            SubscriptionOfferContent goods => OfItem(OfferContentEnum.SubscriptionOfferContent, goods.Rarity, goods.Item),
            QuestItemOfferContent goods => OfItem(OfferContentEnum.QuestItemOfferContent, goods.Rarity, goods.Item),
            ResourceOfferContent goods => Of(
                OfferContentEnum.ResourceOfferContent, goods.Rarity,
                new() { ResourceType = (int)goods.ResourceType, Amount = goods.Amount }),
            CurrencyOfferContent goods => Of(
                OfferContentEnum.CurrencyOfferContent, goods.Rarity,
                new() { CurrencyType = (int)goods.CurrencyType, Amount = goods.Amount }),
            ServiceOfferContent goods => Of(OfferContentEnum.ServiceOfferContent, goods.Rarity, new() { ServiceKey = goods.ServiceKey }),
            DrawingOfferContent goods => Of(OfferContentEnum.DrawingOfferContent, goods.Rarity, new() { DrawingKey = goods.Drawing.Key }),
            EquipmentItemOfferContent goods => Of(OfferContentEnum.EquipmentItemOfferContent, goods.Rarity, new() { Key = goods.Key }),
            CharacterOfferContent goods => Of(
                OfferContentEnum.CharacterOfferContent, goods.Rarity,
                new() { CharacterKey = goods.CharacterKey, PowerMin = goods.PowerMin, PowerMax = goods.PowerMax }),
            HardOfferContent goods => new() { Type = (int)OfferContentEnum.HardOfferContent, Amount = goods.Amount },
            _ => throw new NotSupportedException($"Data.GetOfferContent is not supported for {content.GetType().Name}"),
        };

        static Save.V16.OfferContent OfItem(OfferContentEnum type, RarityEnum rarity, Item item) =>
            Of(type, rarity, new() { Item = ItemsFactory.GetItem(item) });

        static Save.V16.OfferContent Of(OfferContentEnum type, RarityEnum rarity, Save.V16.OfferContent record)
        {
            record.Type = (int)type;
            record.Rarity = (int)rarity;
            return record;
        }
    }

    private static Save.Price GetPrice(Price price) => new(price.PriceUnits.Select(GetPriceUnit), price.Discount?.Value ?? 0);

    private static Save.PriceUnit GetPriceUnit(PriceUnit unit)
    {
        (PriceUnitEnum Type, Save.PriceUnit Record) saved = unit switch
        {
            CurrencyPriceUnit money => (PriceUnitEnum.CurrencyPriceUnitMessage, new() { CurrencyType = (int)money.CurrencyType }),
            ResourcePriceUnit goods => (PriceUnitEnum.ResourcePriceUnitMessage, new() { ResourceType = (int)goods.ResourceType }),
            ModItemPriceUnit mod => (PriceUnitEnum.ModItemPriceUnitMessage, new() { ModType = (int)mod.Type, Rarity = (int)mod.Rarity }),
            CraftItemPriceUnit material => (PriceUnitEnum.CraftItemPriceUnitMessage, new() { Rarity = (int)material.Rarity }),
            ChestItemPriceUnit chest => (PriceUnitEnum.ChestItemPriceUnitMessage, new() { Rarity = (int)chest.Rarity }),
            QuestItemPriceUnit => (PriceUnitEnum.QuestItemPriceUnitMessage, new()),
            BlueprintItemPriceUnit => (PriceUnitEnum.BlueprintItemPriceUnitMessage, new()),
            _ => throw new NotSupportedException($"Data.GetPriceUnit is not supported for {unit.GetType().Name}"),
        };

        saved.Record.Type = (int)saved.Type;
        saved.Record.Amount = ((QuantitativePriceUnit)unit).Amount;
        saved.Record.ItemKey = (unit as ItemPriceUnit)?.ItemKey ?? "";
        return saved.Record;
    }
}
