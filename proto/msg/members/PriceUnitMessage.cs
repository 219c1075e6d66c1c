using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>A part of a price. This file adds a constructor for each means of payment, such as a currency, an item or real money.</summary>
public sealed partial class PriceUnitMessage
{
    /// <summary>Creates a price that is paid in a currency or resource.</summary>
    public PriceUnitMessage(PriceUnitEnum type, int amount, int currencyOrResourceType)
    {
        if (type == PriceUnitEnum.CurrencyPriceUnitMessage) CurrencyType = currencyOrResourceType;
        else if (type == PriceUnitEnum.ResourcePriceUnitMessage) ResourceType = currencyOrResourceType;
        else throw new NotSupportedException("use another signature");

        Type = (int)type;
        Amount = amount;
    }

    /// <summary>Creates a price that is paid in mods.</summary>
    public PriceUnitMessage(int amount, string itemKey, int modType, int rarity)
    {
        SetItems(PriceUnitEnum.ModItemPriceUnitMessage, amount, itemKey, rarity);
        ModType = modType;
    }

    /// <summary>Creates a price that is paid in crafting materials or chests.</summary>
    public PriceUnitMessage(PriceUnitEnum type, int amount, string itemKey, int rarity)
    {
        if (type is not (PriceUnitEnum.CraftItemPriceUnitMessage or PriceUnitEnum.ChestItemPriceUnitMessage))
            throw new NotSupportedException("use another signature");

        SetItems(type, amount, itemKey, rarity);
    }

    /// <summary>Creates a price that is paid in quest items.</summary>
    public PriceUnitMessage(int amount, RarityEnum rarity, string itemKey, string graphicsKey)
    {
        SetItems(PriceUnitEnum.QuestItemPriceUnitMessage, amount, itemKey, (int)rarity);
        GraphicsKey = graphicsKey;
    }

    /// <summary>Creates a price that is paid in real money.</summary>
    public PriceUnitMessage(decimal defaultPrice)
    {
        Type = (int)PriceUnitEnum.RealPriceUnitMessage;
        DefaultPrice = defaultPrice;
    }

    /// <summary>Creates a price that is paid in blueprints.</summary>
    public PriceUnitMessage(int amount, string itemKey, RarityEnum rarity, string graphicsKey, DrawingEnum drawingType)
    {
        SetItems(PriceUnitEnum.BlueprintItemPriceUnitMessage, amount, itemKey, (int)rarity);
        GraphicsKey = graphicsKey;
        DrawingType = (int)drawingType;
    }

    private void SetItems(PriceUnitEnum type, int amount, string itemKey, int rarity)
    {
        Type = (int)type;
        Amount = amount;
        ItemKey = itemKey;
        Rarity = rarity;
    }
}
