/*
 * Builds receipts from table rows and gives each caller its own locked copy. A lookup by key finds
 * the row first, then the general Create dispatches on its type. LockedCopy builds the receipt for
 * a row once, keeps it in SharedRecipes and copies it for each request, so only the Unlocked flag
 * of the copy is separate. Equipment rows are first expanded by LinkRarities into one receipt per
 * rarity.
 */
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Creates locked recipes from the design and blueprint tables.</summary>
public static class ReceiptFactory
{
    /// <summary>
    /// GetValues sorts by numeric value, so the first element is the lowest rarity besides None.
    /// LinkRarities relies on this order when it returns its first receipt.
    /// </summary>
    private static readonly RarityEnum[] Rarities = [.. Enum.GetValues<RarityEnum>().Where(rarity => rarity != RarityEnum.None)];

    // Players differ only in whether a recipe is unlocked. They share its product, its price and the recipes for other rarities.
    private static readonly ConditionalWeakTable<IReceiptMap, Receipt> SharedRecipes = [];

    public static Receipt Create(string receiptKey, IStuff stuff, StuffHelper stuffHelper)
    {
        if (string.IsNullOrEmpty(receiptKey)) throw new ArgumentException(nameof(receiptKey));

        IReceiptMap row = FindRow(receiptKey, stuff) ?? throw new KeyNotFoundException(receiptKey + " receipt not found");
        return Create(row, stuff, stuffHelper);
    }

    /// <summary>
    /// Searches the tables in this fixed order and returns null if none has the key. If two tables
    /// shared a key, the earlier one would win.
    /// </summary>
    public static IReceiptMap? FindRow(string receiptKey, IStuff stuff)
    {
        return Find<CraftItemTable>() ?? Find<CraftItemBlueprintMap>() ?? Find<CraftCarUpgradeTable>()
            ?? Find<CraftEquipmentTable>() ?? Find<CraftEquipmentBlueprintsMap>();

        IReceiptMap? Find<T>() where T : BaseItem, IReceiptMap => stuff.Get<T>().Find(receiptKey);
    }

    /// <summary>
    /// Creates the recipe of a table row. For equipment, this is the recipe for the common rarity, which is linked to the others.
    /// </summary>
    public static Receipt Create(IReceiptMap receiptMap, IStuff stuff, StuffHelper stuffHelper) => receiptMap switch
    {
        CraftItemTable row => Create(row, stuff),
        CraftItemBlueprintMap row => Create(row, stuff),
        CraftCarUpgradeTable row => Create(row, stuff),
        CraftEquipmentTable row => LockedCopy(row, () => LinkRarities(rarity => Create(row, rarity, stuffHelper, stuff))),
        CraftEquipmentBlueprintsMap row => LockedCopy(row, () => LinkRarities(rarity => Create(row, rarity, stuffHelper, stuff))),
        _ => throw new NotSupportedException($"{receiptMap.GetType().Name} is not supported"),
    };

    public static Receipt Create(CraftItemTable row, IStuff stuff) => LockedCopy(row, () =>
        new(row.Key, ProductFactory.Create(row, stuff), ItemPrice(row.RecipeKey, stuff), modsAmount: 0));

    /// <summary>
    /// The price is the recipe's materials plus one item with the row's own key, which is how using
    /// the recipe consumes a blueprint.
    /// </summary>
    public static Receipt Create(CraftItemBlueprintMap row, IStuff stuff) => LockedCopy(row, () =>
        new(row.Key, ProductFactory.Create(row, stuff), ItemPrice(row.RecipeKey, stuff) + OneBlueprint(row, stuff), modsAmount: 0));

    public static Receipt Create(CraftCarUpgradeTable row, IStuff stuff) => LockedCopy(row, () =>
        new(row.Key, ProductFactory.Create(row),
            PriceFactory.Create(stuff.Get<CraftCarUpgradeCost>().WithKey(row.Key), stuff), modsAmount: 0));

    /// <summary>
    /// Builds a new, unlinked receipt for one rarity on each call, bypassing SharedRecipes; the
    /// general Create adds the caching and links.
    /// </summary>
    public static Receipt Create(CraftEquipmentTable row, RarityEnum rarity, StuffHelper stuffHelper, IStuff stuff) =>
        new(row.Key, ProductFactory.Create(row, rarity, stuff), EquipmentPrice(row.RecipeKey, rarity, stuffHelper, stuff), row.ModAmount);

    public static Receipt Create(CraftEquipmentBlueprintsMap row, RarityEnum rarity, StuffHelper stuffHelper, IStuff stuff)
    {
        Price.Price price = EquipmentPrice(row.RecipeKey, rarity, stuffHelper, stuff) + OneBlueprint(row, stuff);
        return new Receipt(row.Key, ProductFactory.Create(row, rarity, stuff), price, row.ModAmount);
    }

    /// <summary>
    /// The cache compares rows by reference, and create is called only if the row has no entry yet,
    /// so later calls ignore their own stuff argument. The copy gets its own list of links, but the
    /// linked receipts in it are the shared instances: setting Unlocked on one of them would show
    /// in every copy.
    /// </summary>
    private static Receipt LockedCopy(IReceiptMap row, Func<Receipt> create)
    {
        Receipt shared = SharedRecipes.GetValue(row, _ => create());
        return new Receipt(shared.Key, shared.Product, shared.Price, shared.ModsAmount, unlocked: false, shared.LinkedReceipts);
    }

    /// <summary>
    /// Creates all receipts before linking any, since each needs the others. With three rarities,
    /// each receipt links to the other two, and the first is returned with links to the second and
    /// third.
    /// </summary>
    private static Receipt LinkRarities(Func<RarityEnum, Receipt> create)
    {
        Receipt[] receipts = [.. Rarities.Select(create)];
        foreach (Receipt receipt in receipts)
            receipt.SetLinkedReceipts(receipts.Where(other => other != receipt));
        return receipts[0];
    }

    private static Price.Price ItemPrice(string recipeKey, IStuff stuff) =>
        PriceFactory.Create(stuff.Get<CraftItemRecipesTable>().WithKey(recipeKey), stuff);

    private static Price.Price EquipmentPrice(string recipeKey, RarityEnum rarity, StuffHelper stuffHelper, IStuff stuff) =>
        PriceFactory.Create(stuffHelper.GetCraftEquipmentRecipesByRarity(recipeKey, rarity), stuff);

    private static PriceUnit OneBlueprint(IBlueprintMap row, IStuff stuff) => PriceFactory.Create(PriceTypeEnum.Items, row.Key, 1, stuff);
}
