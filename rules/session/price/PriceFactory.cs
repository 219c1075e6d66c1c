namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>Creates prices, for example from table rows and saved records.</summary>
public static class PriceFactory
{
    private static readonly string[] RaritySuffixes = [.. Enum.GetNames<RarityEnum>().Select(name => "_" + name.ToLowerInvariant())];

    public static Price Create(CurrencyEnum currency, int amount) => new(new CurrencyPriceUnit(currency, amount));

    public static Price Create(ResourceEnum resource, int amount) => new(new ResourcePriceUnit(resource, amount));

    public static Price Create(IEnumerable<IRecipeTableItem> recipeTableItems, IStuff stuff, int quantity = 1)
    {
        ArgumentNullException.ThrowIfNull(recipeTableItems);
        return new Price(recipeTableItems.Select(row => Create(row, stuff, quantity)));
    }

    public static PriceUnit Create(IRecipeTableItem recipeTableItem, IStuff stuff, int quantity = 1)
    {
        ArgumentNullException.ThrowIfNull(recipeTableItem);
        return Create(recipeTableItem.IngredientType, recipeTableItem.IngredientKey, recipeTableItem.IngredientAmount, stuff, quantity);
    }

    public static PriceUnit Create(PriceTypeEnum ingredientType, string ingredientKey, int ingredientAmount, IStuff stuff, int quantity = 1)
    {
        int amount = checked(ingredientAmount * quantity);
        return ingredientType.OrThrow(type => new NotSupportedException($"IngredientTypesEnum.{type} is not supported")) switch
        {
            PriceTypeEnum.Currency => new CurrencyPriceUnit(ParseIngredient<CurrencyEnum>(ingredientKey), amount),
            PriceTypeEnum.Resource => new ResourcePriceUnit(ParseIngredient<ResourceEnum>(ingredientKey), amount),
            PriceTypeEnum.Items => CreateItemUnit(ingredientKey, amount, stuff),
        };
    }

    /// <summary>Creates the price that a table row defines for a paid service, such as renaming a car.</summary>
    public static Price Create(StuffService stuffService) => stuffService.Group.OrThrow(NotSupported) switch
    {
        PriceTypeEnum.Resource => new Price(new ResourcePriceUnit(Enum.Parse<ResourceEnum>(stuffService.Type), stuffService.Cost)),
        PriceTypeEnum.Currency => new Price(new CurrencyPriceUnit(Enum.Parse<CurrencyEnum>(stuffService.Type), stuffService.Cost)),
        PriceTypeEnum.Items => throw NotSupported(stuffService.Group),
    };

    public static Price Create(Save.Price savePrice, IStuff stuff) =>
        new(savePrice.Price_.Select(unit => Create(unit, stuff)), savePrice.Discount > 0 ? new Discount(savePrice.Discount) : null);

    public static PriceUnit Create(Save.PriceUnit savePriceUnit, IStuff stuff)
    {
        string key = savePriceUnit.ItemKey;
        int amount = savePriceUnit.Amount;
        var rarity = (RarityEnum)savePriceUnit.Rarity;
        return ((PriceUnitEnum)savePriceUnit.Type).OrThrow(NotSupported) switch
        {
            PriceUnitEnum.CurrencyPriceUnitMessage => new CurrencyPriceUnit((CurrencyEnum)savePriceUnit.CurrencyType, amount),
            PriceUnitEnum.ResourcePriceUnitMessage => new ResourcePriceUnit((ResourceEnum)savePriceUnit.ResourceType, amount),
            PriceUnitEnum.ModItemPriceUnitMessage => new ModItemPriceUnit(key, (ModTypeEnum)savePriceUnit.ModType, rarity, amount),
            PriceUnitEnum.CraftItemPriceUnitMessage => new CraftItemPriceUnit(key, rarity, amount),
            PriceUnitEnum.ChestItemPriceUnitMessage => new ChestItemPriceUnit(key, rarity, amount),
            PriceUnitEnum.QuestItemPriceUnitMessage => CreateQuestItemUnit(
                stuff.Get<StuffQuestItems>().Find(key) ?? throw new KeyNotFoundException(key + " not found in StuffQuestItems"), amount),
            PriceUnitEnum.BlueprintItemPriceUnitMessage => CreateBlueprintUnit(stuff.GetBlueprint(key), amount, stuff),
            PriceUnitEnum.RealPriceUnitMessage => throw NotSupported(PriceUnitEnum.RealPriceUnitMessage),
        };
    }

    /// <summary>The icon of a blueprint. It is the icon of its product, without the rarity.</summary>
    public static string GetBlueprintItemGraphicsKey(IBlueprintMap blueprintMap, IStuff stuff)
    {
        string key = blueprintMap.ItemKey;
        return blueprintMap.DrawingType switch
        {
            DrawingType.Mod => key.Split('_')[1],
            DrawingType.CraftMaterial => WithoutRarity(key),
            DrawingType.CarUpgrade => stuff.Get<CraftCarUpgradeTable>().Row(key).UpgradeType.ToString().ToLowerInvariant(),
            DrawingType.UniqueEquipment => string.Join('_', key.Split('_').Take(2)),
            DrawingType.QuestItem => stuff.Get<StuffQuestItems>().Row(key).GraphicsKey,
            _ => key,
        };
    }

    private static ItemPriceUnit CreateItemUnit(string key, int amount, IStuff stuff)
    {
        if (stuff.Get<StuffCraftMaterial>().Find(key) is { } material) return new CraftItemPriceUnit(key, material.Rarity, amount);
        if (stuff.Get<CraftModKeyTable>().Find(key) is { } mod) return new ModItemPriceUnit(key, mod.ModType, mod.Rarity, amount);
        if (stuff.Get<ChestKey>().Find(key) is { } chest) return new ChestItemPriceUnit(key, chest.Rarity, amount);
        if (stuff.Get<StuffQuestItems>().Find(key) is { } questItem) return CreateQuestItemUnit(questItem, amount);
        if (stuff.FindBlueprint(key) is { } blueprint) return CreateBlueprintUnit(blueprint, amount, stuff);

        throw new NotSupportedException("Item type " + key + " not found in tabbles");
    }

    private static QuestItemPriceUnit CreateQuestItemUnit(StuffQuestItems row, int amount) =>
        new(row.Key, row.Rarity, row.GraphicsKey, amount);

    private static BlueprintItemPriceUnit CreateBlueprintUnit(IBlueprintMap row, int amount, IStuff stuff) =>
        new(row.Key, row.Rarity, GetBlueprintItemGraphicsKey(row, stuff), amount, row.DrawingType);

    private static T ParseIngredient<T>(string key) where T : struct, Enum =>
        Enum.TryParse(key, ignoreCase: true, out T value)
            ? value
            : throw new ArgumentException($"Can't parse value '{key}' to {typeof(T).Name}");

    private static NotSupportedException NotSupported(PriceTypeEnum group) => new($"{group} is not supported");

    private static NotSupportedException NotSupported(PriceUnitEnum type) => new($"Creating PriceUnit of type {type} is not supported");

    private static string WithoutRarity(string key) =>
        RaritySuffixes.FirstOrDefault(suffix => key.EndsWith(suffix, StringComparison.Ordinal)) is { } found ? key[..^found.Length] : key;
}
