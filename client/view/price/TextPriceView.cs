using System.Globalization;
using Brassfold.Cinderlot.Model.Price;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows a price in the label on the same object. It may be a price in real money.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class TextPriceView : BaseBindableBehaviour
{
    private const string DefaultCurrency = "USD";

    /// <summary>Whether the price is red while the player cannot pay it.</summary>
    public bool AsksWallet { get; set; }

    private TextLabel Label => Get<TextLabel>()!;

    public void Initialize(ITextPriceViewModel textPriceViewModel)
    {
        ArgumentNullException.ThrowIfNull(textPriceViewModel);
        if (textPriceViewModel.PriceUnits is not [var unit])
            throw new ArgumentException("A label shows a price of exactly one unit", nameof(textPriceViewModel));

        Unbind();
        IWallet? wallet = AsksWallet ? Stage.Container.Resolve<IWallet>() : null;
        BindLocalized(UpdateText, unit is IRealTextPriceUnitViewModel real
            ? [real.IsoCurrencyCode, real.LocalizedPrice, real.LocalizedPriceString, real.PriceReceived]
            : []);
        if (wallet is not null)
        {
            wallet.OnBecameDirty += UpdateText;
            OnUnbind(() => wallet.OnBecameDirty -= UpdateText);
        }

        void UpdateText() =>
            Label.Text = Format(unit, PriceItemViewExtentions.ColorOf(wallet is null || textPriceViewModel.CanPay(wallet)));
    }

    private string Format(ITextPriceUnitViewModel unit, string color) => unit switch
    {
        ICurrencyTextPriceUnitViewModel money => Helper.GetFormattedPriceText(money.CurrencyType, money.Quantity, color),
        IResourceTextPriceUnitViewModel goods => Helper.GetFormattedPriceText(goods.ResourceType, goods.Quantity, color),
        IRealTextPriceUnitViewModel { PriceReceived.Value: true, IsoCurrencyCode.Value: { Length: > 0 } code } real =>
            FormatReal(real.LocalizedPrice.Value, code),
        IRealTextPriceUnitViewModel real => FormatReal(real.DefaultPrice, DefaultCurrency),
        _ => throw new NotSupportedException($"{unit.GetType()} is not supported in TextPriceView"),
    };

    private string FormatReal(decimal price, string isoCode)
    {
        // Use the number format of the game's language, not that of the currency's country.
        var format = (NumberFormatInfo)NumberFormatInfo.CurrentInfo.Clone();
        if (CurrencyHelper.TryGetNumberFormatInfo(isoCode, out NumberFormatInfo? known))
            format.CurrencyDecimalDigits = known.CurrencyDecimalDigits;
        format.CurrencySymbol =
            CurrencyHelper.TryGetCurrencySymbol(isoCode, out string? symbol) && Label.Font?.CanDraw(symbol) == true ? symbol : isoCode;
        return price.ToString("C", format);
    }
}
