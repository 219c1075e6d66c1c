/*
 * Checks price arithmetic, the conversion of prices to messages and back from saves, and the icon
 * keys of blueprints. Prices are made by PriceFactory or by hand and inspected mostly through
 * PriceMessageFactory, so a fault in either the price or its message shows up here.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class PriceTests
{
    /// <summary>
    /// Fractions are cut, not rounded to nearest: 7 × 0.75 = 5.25 becomes 5, and 1 × 0.9 becomes 0,
    /// so a small price can end up free.
    /// </summary>
    [Theory]
    [InlineData(7, 3f, 21)]
    [InlineData(7, 0.75f, 5)]
    [InlineData(1, 0.9f, 0)]
    [InlineData(20, 1 - 0.35f, 13)] // the calculation uses single precision, because double precision would give 12
    public void Multiplying_a_price_by_a_factor_rounds_down_and_does_not_change_real_money(int amount, float factor, int expected)
    {
        var price = new Price([new CurrencyPriceUnit(CurrencyEnum.Soft, amount), new RealPriceUnit(4.99m)], new Discount(0.25f));

        Msg.PriceMessage scaled = PriceMessageFactory.Create(price * factor);

        Assert.Equal(
            (expected, 4.99m, 0.25f), (scaled.PriceUnits[0].Amount, (decimal)scaled.PriceUnits[1].DefaultPrice, scaled.Discount.Value));
        // Multiplying must return a new price, because the same price object may be scaled again
        // from its full amount.
        Assert.Equal(amount, ((CurrencyPriceUnit)price.PriceUnits[0]).Amount);
    }

    [Theory]
    [InlineData(PriceTypeEnum.Currency, "hard", PriceUnitEnum.CurrencyPriceUnitMessage)]
    [InlineData(PriceTypeEnum.Resource, "scrap", PriceUnitEnum.ResourcePriceUnitMessage)]
    [InlineData(PriceTypeEnum.Items, "cloth", PriceUnitEnum.CraftItemPriceUnitMessage)]
    [InlineData(PriceTypeEnum.Items, "mod_mixed", PriceUnitEnum.ModItemPriceUnitMessage)]
    [InlineData(PriceTypeEnum.Items, "crate", PriceUnitEnum.ChestItemPriceUnitMessage)]
    [InlineData(PriceTypeEnum.Items, "medkit", PriceUnitEnum.QuestItemPriceUnitMessage)]
    [InlineData(PriceTypeEnum.Items, "plan_mod", PriceUnitEnum.BlueprintItemPriceUnitMessage)]
    public void A_price_is_the_same_after_it_was_saved_and_loaded(PriceTypeEnum type, string key, PriceUnitEnum kind)
    {
        // The amount is per unit and gets multiplied by the quantity, so 5 × 3 = 15 is what is
        // saved and loaded.
        Msg.PriceUnitMessage unit = PriceMessageFactory.Create(PriceFactory.Create(type, key, 5, EconomyTables.Stuff, quantity: 3));
        // The save record is filled only from message fields, so the message has to carry enough
        // to rebuild the same unit.
        var saved = new Lib.Save.PriceUnit(
            unit.Amount, unit.Type, unit.ResourceType, unit.ItemKey, unit.Rarity, unit.ModType, unit.CurrencyType);

        Assert.Equal(((int)kind, 15), (unit.Type, unit.Amount));
        Assert.Equal(unit, PriceMessageFactory.Create(PriceFactory.Create(saved, EconomyTables.Stuff)));
    }

    /// <summary>
    /// The rarity ending is dropped as a whole word: cutting only "legendary" from "supalegendary"
    /// would leave a broken key. A key without such an ending stays as it is, and a mod also loses
    /// its "mod_" prefix.
    /// </summary>
    [Theory]
    [InlineData(DrawingType.Mod, "mod_strength_common", "strength")]
    [InlineData(DrawingType.CraftMaterial, "scrap_metal_supalegendary", "scrap_metal")]
    [InlineData(DrawingType.CraftMaterial, "scrap_metal", "scrap_metal")]
    [InlineData(DrawingType.UniqueEquipment, "axe_hunter_legendary", "axe_hunter")]
    [InlineData(DrawingType.CarUpgrade, "tank", "fuel")]
    public void A_blueprint_shows_the_icon_of_its_product(DrawingType type, string itemKey, string icon) =>
        Assert.Equal(icon, PriceFactory.GetBlueprintItemGraphicsKey(
            new CraftItemBlueprintMap { ItemKey = itemKey, DrawingType = type }, EconomyTables.Stuff));
}
