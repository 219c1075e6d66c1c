namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows how much of one currency the player has earned in a battle.</summary>
public sealed class RewardTrayView : Behaviour
{
    private Image icon = null!;
    private TextLabel amount = null!;
    private TextLabel label = null!;

    public void Show(CurrencyEnum currency, int value, string name)
    {
        label.Text = name;
        icon.Sprite = Helper.GetSprite("text/" + currency.LowerName());
        amount.Text = $"x{UITextHelper.NumberFormatter.Format(value)}";
    }
}
