using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each type of payment.</summary>
public sealed partial class PriceUnitMessage
{
    /// <summary>An amount of a currency or of a resource.</summary>
    public PriceUnitMessage(PriceUnitEnum type, int amount, int currencyOrResourceType)
    {
        if (type == PriceUnitEnum.CurrencyPriceUnitMessage) CurrencyType = currencyOrResourceType;
        else if (type == PriceUnitEnum.ResourcePriceUnitMessage) ResourceType = currencyOrResourceType;
        else throw new NotSupportedException("use another signature");

        Type = (int)type;
        Amount = amount;
    }

    /// <summary>Mods.</summary>
    public PriceUnitMessage(int amount, string itemKey, int modType, int rarity)
    {
        SetItems(PriceUnitEnum.ModItemPriceUnitMessage, amount, itemKey, rarity);
        ModType = modType;
    }

    /// <summary>Crafting materials or chests.</summary>
    public PriceUnitMessage(PriceUnitEnum type, int amount, string itemKey, int rarity)
    {
        if (type is not (PriceUnitEnum.CraftItemPriceUnitMessage or PriceUnitEnum.ChestItemPriceUnitMessage))
            throw new NotSupportedException("use another signature");

        SetItems(type, amount, itemKey, rarity);
    }

    /// <summary>Quest items.</summary>
    public PriceUnitMessage(int amount, RarityEnum rarity, string itemKey, string graphicsKey)
    {
        SetItems(PriceUnitEnum.QuestItemPriceUnitMessage, amount, itemKey, (int)rarity);
        GraphicsKey = graphicsKey;
    }

    /// <summary>Real money.</summary>
    public PriceUnitMessage(decimal defaultPrice)
    {
        Type = (int)PriceUnitEnum.RealPriceUnitMessage;
        DefaultPrice = defaultPrice;
    }

    /// <summary>Blueprints.</summary>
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
