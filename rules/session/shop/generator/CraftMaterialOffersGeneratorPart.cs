namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates offers of materials, mods, nanites, designs and blueprints, depending on the workshop's level.</summary>
public sealed class CraftMaterialOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopCraftMaterialsTable>(services)
{
    protected override bool StuffTablesPredicate(Player player, ShopCraftMaterialsTable row) =>
        HasForgeLevel(player, row.ForgeUnlockLevel) && !SellsKnownDrawing(player, row);

    /// <summary>Increases the chance of an offer if the recipes of the recently used designs need this item and no others.</summary>
    protected override float CalculateOfferWeightModifier(Player player, ShopCraftMaterialsTable row)
    {
        IEnumerable<string> used = player.Workshop.CraftHistoryLog
            .SelectMany(entry => GetIngredients(entry.DrawingKey))
            .Where(ingredient => ingredient.IngredientType == PriceTypeEnum.Items)
            .Select(ingredient => ingredient.IngredientKey);
        return used.Any() && used.All(key => key == row.ItemKey) ? Stuff.GlobalVariables.Shop.CraftMaterialDemandMod + 1 : 1;
    }

    protected override OfferContent GenerateOfferContent(Player player, ShopCraftMaterialsTable row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, ShopCraftMaterialsTable row) => row.ItemAmount;

    private IEnumerable<IngredientRow> GetIngredients(string drawingKey) =>
    [
        .. Stuff.Get<CraftItemRecipesTable>().WithKey(Stuff.Get<CraftItemTable>().Find(drawingKey)?.RecipeKey),
        .. Stuff.Get<CraftTypesRecipesTable>().WithKey(Stuff.Get<CraftEquipmentTable>().Find(drawingKey)?.RecipeKey),
    ];
}
