using Brassfold.Cinderlot.Model.Price;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View;

/// <summary>Formats prices in a currency or a resource as rich text.</summary>
public static class PriceItemViewExtentions
{
    /// <summary>Returns the price, a slash, and the amount that the player has.</summary>
    public static string GenerateFormattedPriceText(IPriceUnit priceUnit, bool isCanPayPrice, int available) =>
        NumberFormatter.Format(GetPriceAmount(priceUnit)).Color(isCanPayPrice ? UIColors.Green : UIColors.Red)
        + $"/{NumberFormatter.Format(available)}{GetIcon(priceUnit)}";

    public static string GenerateFormattedPriceText(IPrice price, bool canPayPrice)
    {
        string color = ColorOf(canPayPrice);
        return price.PriceUnits switch
        {
            [ICurrencyPriceUnit unit] => Helper.GetFormattedPriceText(unit.CurrencyType, unit.Amount, color),
            [IResourcePriceUnit unit] => Helper.GetFormattedPriceText(unit.ResourceType, unit.Amount, color),
            { Count: > 1 } => throw new NotSupportedException("Price units count more than 1"),
            _ => throw new NotSupportedException("Unknown priceUnit type"),
        };
    }

    /// <summary>Returns the amount without an icon. It is red if the player cannot pay it.</summary>
    public static string FormatAmount(IPriceUnit priceUnit, bool canPayPrice) =>
        $"<color={ColorOf(canPayPrice)}>{NumberFormatter.Format(GetPriceAmount(priceUnit))}</color>";

    public static string GetIcon(IPriceUnit priceUnit) => priceUnit switch
    {
        ICurrencyPriceUnit unit => Helper.GetTextSprite(unit.CurrencyType),
        IResourcePriceUnit unit => Helper.GetTextSprite(unit.ResourceType),
        _ => "",
    };

    public static int GetPriceAmount(IPriceUnit priceUnit) => priceUnit switch
    {
        ICurrencyPriceUnit unit => unit.Amount,
        IResourcePriceUnit unit => unit.Amount,
        _ => throw new ArgumentException($"GetPriceAmount wrong type {priceUnit.GetType().Name}"),
    };

    /// <summary>Returns the colour of a price: white, or red if the player cannot pay it.</summary>
    internal static string ColorOf(bool canPayPrice) => canPayPrice ? "white" : "#B00000";
}
