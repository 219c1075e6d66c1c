namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The text of a visual effect that shows an amount, such as the change of a stat.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class FxEffectTextView : Behaviour
{
    /// <summary>Shows the amount. If it is 0, the text from the layout remains.</summary>
    public void SetAmount(decimal amount)
    {
        string number = Math.Round(amount, MidpointRounding.AwayFromZero).ToString("0");
        if (amount != 0) Get<TextLabel>()!.Text = amount > 0 ? "+" + number : number;
    }
}
