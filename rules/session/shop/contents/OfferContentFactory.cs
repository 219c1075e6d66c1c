namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>
/// Creates the contents of offers from table rows and saved records. Some tables use different keywords for the same kind.
/// </summary>
public static class OfferContentFactory
{
    public const string Designs = "Designs";
    public const string Service = "Service";

    public static ResourceOfferContent Create(ShopResourcesTable row, float amount) => new(row.ResourceType, amount, row.Rarity);

    public static OfferContent Create(ShopMiscTable row, Player player, ModelServices services) => row.ItemType switch
    {
        Service => new ServiceOfferContent(row.ItemKey, row.Rarity),
        "QuestItem" or "Chest" or "Contract" => CreateOneUnit(row, player, services),
        _ => throw NotSupported(row.ItemType),
    };

    public static OfferContent Create(ShopCraftMaterialsTable row, Player player, ModelServices services) =>
        row.ItemType is "Mods" or "CraftMaterial" or "Nanite" or Designs or "Blueprints"
            ? CreateOneUnit(row, player, services)
            : throw new NotSupportedException($"Generating OfferContent of type {row.ItemType} is not supported");

    public static OfferContent Create(ShopBarOffersTable row, Player player, ModelServices services) =>
        row.ItemType is "QuestItem" or "Chest" or "Contract" or "Mod"
            ? CreateOneUnit(row, player, services)
            : throw NotSupported(row.ItemType);

    public static OfferContent Create(PromoterShop row, Player player, ModelServices services) =>
        row.ItemType is "QuestItem" or "Chest" or "Mod" or "CraftMaterial" or "Nanite" or Designs or "Blueprints"
            ? CreateOneUnit(row, player, services)
            : throw NotSupported(row.ItemType);

    public static ItemOfferContent Create(ShopTalismanOffersMap row, Player player, ModelServices services)
    {
        Item talisman = services.ItemFactory.CreateTalismanItem(row.TalismanKey, player.IdGenerator, services.Random, row.TalismanLevel);
        return new ItemOfferContent(talisman, talisman.Rarity);
    }

    public static ItemOfferContent Create(ShopGoldOffers row, Player player, ModelServices services)
    {
        Item chest = services.ItemFactory.CreateChestItem(row.ItemKey, 1, player.IdGenerator);
        return new ItemOfferContent(chest, chest.Rarity);
    }

    /// <summary>Creates a part of a special or daily offer.</summary>
    public static OfferContent Create(IGenericContent row, Player player, ModelServices services)
    {
        string key = row.ItemKey;
        int amount = row.ItemAmount;
        RarityEnum rarity = row.ItemRarity;
        IStuff stuff = services.Stuff;
        ItemFactory items = services.ItemFactory;
        IdGenerator ids = player.IdGenerator;
        return row.ItemType switch
        {
            "Currency" => new CurrencyOfferContent(ParseCurrency(key), amount, rarity),
            "UniqueEquipment" => CreateEquipment(key, rarity, player, stuff),
            "Chest" => new ItemOfferContent(items.CreateChestItem(key, amount, ids), rarity),
            "Character" => CharacterOfferContentFactory.Create(row, stuff),
            "Contracts" => new ItemOfferContent(items.CreateContractItem(key, amount, ids), rarity),
            "Drawing" => CreateDrawing(key, rarity, player, services),
            "Talisman" => Locked(Create(stuff.Get<ShopTalismanOffersMap>().Row(key), player, services)),
            "Blueprint" => CreateBlueprintOfferContent(items.CreateBlueprintItem(key, amount, ids), rarity, stuff, player.Workshop),
            "Subscription" => new SubscriptionOfferContent(items.CreateQuestItem(key, amount, ids), rarity),
            "QuestItems" => new QuestItemOfferContent(items.CreateQuestItem(key, amount, ids), rarity),
            _ => throw NotSupported(row.ItemType),
        };
    }

    /// <summary>
    /// Restores saved contents. Ranges of stats are not saved, because they depend on the current tables and the blacksmith's level.
    /// </summary>
    public static OfferContent Create(Save.V16.OfferContent saved, Player player, ModelServices services)
    {
        IStuff stuff = services.Stuff;
        var rarity = (RarityEnum)saved.Rarity;
        return ((OfferContentEnum)saved.Type).OrThrow(NotSaved) switch
        {
            OfferContentEnum.ItemOfferContent => Wrap(ItemFactory.Create(saved.Item, stuff), rarity, player, stuff),
            OfferContentEnum.ResourceOfferContent => new ResourceOfferContent((ResourceEnum)saved.ResourceType, saved.Amount, rarity),
            OfferContentEnum.ServiceOfferContent => new ServiceOfferContent(saved.ServiceKey, rarity),
            OfferContentEnum.DrawingOfferContent => CreateDrawing(saved.DrawingKey, rarity, player, services),
            OfferContentEnum.HardOfferContent =>
                new HardOfferContent((int)saved.Amount, stuff.Get<ShopRealTable>().Row(saved.Key).GraphicsKey),
            OfferContentEnum.CurrencyOfferContent => new CurrencyOfferContent((CurrencyEnum)saved.CurrencyType, (int)saved.Amount, rarity),
            OfferContentEnum.CharacterOfferContent =>
                CharacterOfferContentFactory.Create(stuff.Get<ShopSpecialOffersContentTable>().Row(saved.Key), stuff),
            OfferContentEnum.EquipmentItemOfferContent => CreateEquipment(saved.Key, rarity, player, stuff),
            OfferContentEnum.BlueprintOfferContent =>
                CreateBlueprintOfferContent((BlueprintItem)ItemFactory.Create(saved.Item, stuff), rarity, stuff, player.Workshop),
            OfferContentEnum.SubscriptionOfferContent or OfferContentEnum.QuestItemOfferContent =>
                throw NotSaved((OfferContentEnum)saved.Type),
        };
    }

    public static BlueprintOfferContent CreateBlueprintOfferContent(
        BlueprintItem item, RarityEnum rarity, IStuff stuff, Workshop.Workshop workshop) =>
        new(item, rarity, GetIntervals(item.Product, stuff, workshop));

    /// <summary>
    /// Creates the content that the player gets if he buys the offer once. The amount in the table row becomes the quantity of the offer.
    /// </summary>
    private static OfferContent CreateOneUnit(ShopItemOffersTableBase row, Player player, ModelServices services)
    {
        if (row.ItemType == Designs) return CreateDrawing(row.ItemKey, row.Rarity, player, services);

        string key = row.ItemKey;
        ItemFactory items = services.ItemFactory;
        IdGenerator ids = player.IdGenerator;
        Item item = row.ItemType switch
        {
            "QuestItem" => items.CreateQuestItem(key, 1, ids),
            "Chest" => items.CreateChestItem(key, 1, ids),
            "Contract" => items.CreateContractItem(key, 1, ids),
            "Mod" or "Mods" => items.CreateModItem(key, 1, ids),
            "CraftMaterial" => items.CreateCraftMaterialItem(key, 1, ids),
            "Nanite" => items.CreateNaniteItem(key, 1, ids),
            "Blueprints" => items.CreateBlueprintItem(key, 1, ids),
            _ => throw NotSupported(row.ItemType),
        };
        return Wrap(item, row.Rarity, player, services.Stuff);
    }

    private static OfferContent Wrap(Item item, RarityEnum rarity, Player player, IStuff stuff) =>
        item is BlueprintItem blueprint
            ? CreateBlueprintOfferContent(blueprint, rarity, stuff, player.Workshop)
            : new ItemOfferContent(item, rarity);

    private static DrawingOfferContent CreateDrawing(string key, RarityEnum rarity, Player player, ModelServices services)
    {
        var drawing = new Drawing(ReceiptFactory.Create(key, services.Stuff, services.StuffHelper), rarity);
        return new DrawingOfferContent(drawing, GetIntervals(drawing.Product, services.Stuff, player.Workshop));
    }

    private static EquipmentItemOfferContent CreateEquipment(string key, RarityEnum rarity, Player player, IStuff stuff) =>
        new(key, stuff.Get<StuffEquipUniqueKeys>().Row(key).GraphicsKey, rarity,
            ItemFactory.GetUniqueEquipStatsInterval(key, player.Workshop.Blacksmith.Level, stuff));

    private static ItemFactory.StatsIntervals? GetIntervals(Product product, IStuff stuff, Workshop.Workshop workshop) => product switch
    {
        UniqueEquipmentProduct unique => ItemFactory.GetUniqueEquipStatsInterval(unique.ItemKey, workshop.Blacksmith.Level, stuff),
        ItemProduct item => ItemFactory.GetMinMaxStatsIntervals(item, stuff, workshop),
        _ => throw new ArgumentNullException(nameof(product), "Product is null"),
    };

    private static ItemOfferContent Locked(ItemOfferContent talisman)
    {
        ((TalismanItem)talisman.Item).Lock();
        return talisman;
    }

    private static CurrencyEnum ParseCurrency(string key) => key switch
    {
        "Soft" => CurrencyEnum.Soft,
        "Hard" => CurrencyEnum.Hard,
        "Exp" => CurrencyEnum.Exp,
        _ => throw NotSupported($"{key} currency type"),
    };

    private static NotSupportedException NotSaved(OfferContentEnum type) => new($"Creating OfferContent of type {type} is not supported");

    private static NotSupportedException NotSupported(string what) => new($"{what} is not supported in OfferContentFactory.Create");
}
