namespace Brassfold.Cinderlot.View;

/// <summary>The sign of a currency or a standing, and how much of it.</summary>
public sealed class AmountView : Behaviour
{
    private Image icon = null!;
    private TextLabel amount = null!;

    public Transform IconTransform => icon.Transform;

    /// <param name="value">Shortened if it is large.</param>
    /// <param name="isGood">Paints it green.</param>
    public void Show(int value, bool isGood = false) =>
        amount.Text = $"x{UITextHelper.NumberFormatter.Format(value)}".Color(isGood ? UIColors.Green : UIColors.White);

    /// <param name="sign">What a sprite tag would name.</param>
    /// <param name="value">As above.</param>
    public void Show(string sign, int value)
    {
        icon.Sprite = Helper.GetSprite($"text/{sign}");
        Get<SymbolTooltip>()!.Symbol = sign;
        Show(value);
    }
}
