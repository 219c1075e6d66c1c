namespace Brassfold.Cinderlot.View;

/// <summary>Shows an amount with its icon, such as a currency or the reputation with a faction.</summary>
public sealed class AmountView : Behaviour
{
    private Image icon = null!;
    private TextLabel amount = null!;

    public Transform IconTransform => icon.Transform;

    /// <param name="value">The amount. Large numbers are shortened.</param>
    /// <param name="isGood">Whether the amount is green.</param>
    public void Show(int value, bool isGood = false) =>
        amount.Text = $"x{UITextHelper.NumberFormatter.Format(value)}".Color(isGood ? UIColors.Green : UIColors.White);

    /// <param name="symbol">The name of the symbol, as in a sprite tag.</param>
    /// <param name="value">The amount. Large numbers are shortened.</param>
    public void Show(string symbol, int value)
    {
        icon.Sprite = Helper.GetSprite($"text/{symbol}");
        Get<SymbolTooltip>()!.Symbol = symbol;
        Show(value);
    }
}
