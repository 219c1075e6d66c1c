using System.Globalization;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View;

/// <summary>Writes a price into the label beside it without asking the wallet; it may be one in real money.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class TextPriceView : BaseBindableBehaviour
{
    private const string DefaultCurrency = "USD";

    private TextLabel Label => Get<TextLabel>()!;

    public void Initialize(ITextPriceViewModel textPriceViewModel)
    {
        ArgumentNullException.ThrowIfNull(textPriceViewModel);
        if (textPriceViewModel.PriceUnits is not [var unit])
            throw new ArgumentException("A label shows a price of exactly one unit", nameof(textPriceViewModel));

        Unbind();
        if (unit is IRealTextPriceUnitViewModel real)
            BindLocalized(UpdateText, real.IsoCurrencyCode, real.LocalizedPrice, real.LocalizedPriceString, real.PriceReceived);
        UpdateText();

        void UpdateText() => Label.Text = Format(unit);
    }

    private string Format(ITextPriceUnitViewModel unit) => unit switch
    {
        ICurrencyTextPriceUnitViewModel money => Helper.GetFormattedPriceText(money.CurrencyType, money.Quantity, "white"),
        IResourceTextPriceUnitViewModel goods => Helper.GetFormattedPriceText(goods.ResourceType, goods.Quantity, "white"),
        IRealTextPriceUnitViewModel { PriceReceived.Value: true, IsoCurrencyCode.Value: { Length: > 0 } code } real =>
            FormatReal(real.LocalizedPrice.Value, code),
        IRealTextPriceUnitViewModel real => FormatReal(real.DefaultPrice, DefaultCurrency),
        _ => throw new NotSupportedException($"{unit.GetType()} is not supported in TextPriceView"),
    };

    private string FormatReal(decimal price, string isoCode)
    {
        CurrencyHelper.TryGetNumberFormatInfo(isoCode, out NumberFormatInfo? known);
        var format = (NumberFormatInfo)(known ?? NumberFormatInfo.CurrentInfo).Clone();
        format.CurrencySymbol =
            CurrencyHelper.TryGetCurrencySymbol(isoCode, out string? sign) && Label.Font?.CanDraw(sign) == true ? sign : isoCode;
        return price.ToString("C", format);
    }
}
