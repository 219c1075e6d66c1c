/*
 * Converts a price, its units and its optional discount to messages for upgrades, offers, recipes
 * and recruits. Create for a Price passes each unit to the overload for PriceUnit, which chooses
 * the form of the message by the unit's class.
 */
namespace Brassfold.Cinderlot.Lib.Remoting;

public static class PriceMessageFactory
{
    public static Msg.PriceMessage Create(Price price)
    {
        // A null price is an error of the caller. Where a price is optional, the caller must test
        // for null first, as ManorMessageFactory.CreateUpgradePrice does. A missing discount is
        // allowed and stays null.
        ArgumentNullException.ThrowIfNull(price);
        return new Msg.PriceMessage(price.PriceUnits.Select(Create), price.Discount is { } discount ? Create(discount) : null);
    }

    public static Msg.DiscountMessage Create(Discount discount) => new(discount.Value);

    /// <summary>
    /// Craft items and chests send the same four values, so the PriceUnitEnum value must match the
    /// class of the unit. The null arm has to exist beside the last one, which calls GetType and
    /// could not report a null unit properly.
    /// </summary>
    public static Msg.PriceUnitMessage Create(PriceUnit priceUnit) => priceUnit switch
    {
        CurrencyPriceUnit unit => new(PriceUnitEnum.CurrencyPriceUnitMessage, unit.Amount, (int)unit.CurrencyType),
        ResourcePriceUnit unit => new(PriceUnitEnum.ResourcePriceUnitMessage, unit.Amount, (int)unit.ResourceType),
        ModItemPriceUnit unit => new(unit.Amount, unit.ItemKey, (int)unit.Type, (int)unit.Rarity),
        CraftItemPriceUnit unit => new(PriceUnitEnum.CraftItemPriceUnitMessage, unit.Amount, unit.ItemKey, (int)unit.Rarity),
        ChestItemPriceUnit unit => new(PriceUnitEnum.ChestItemPriceUnitMessage, unit.Amount, unit.ItemKey, (int)unit.Rarity),
        QuestItemPriceUnit unit => new(unit.Amount, unit.Rarity, unit.ItemKey, unit.GraphicsKey),
        RealPriceUnit unit => new(unit.DefaultPrice),
        BlueprintItemPriceUnit unit => new(unit.Amount, unit.ItemKey, unit.Rarity, unit.GraphicsKey, GetDrawingType(unit.DrawingType)),
        null => throw new ArgumentNullException(nameof(priceUnit)),
        _ => throw new NotSupportedException($"{priceUnit.GetType()} is not supported in PriceMessageFactory.Create"),
    };

    // Converts the kind of a blueprint, because the tables and the client use different numbers for most kinds.
    private static DrawingEnum GetDrawingType(DrawingType type) => type switch
    {
        DrawingType.Equipment => DrawingEnum.EquipmentDrawing,
        DrawingType.Mod => DrawingEnum.ModItemDrawing,
        DrawingType.CraftMaterial => DrawingEnum.CraftMaterialDrawing,
        DrawingType.CarUpgrade => DrawingEnum.CarUpgradeDrawing,
        DrawingType.UniqueEquipment => DrawingEnum.UniqueEquipmentDrawing,
        DrawingType.QuestItem => DrawingEnum.QuestItemDrawing,
    };
}
