namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The amount that an effect shows.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class FxEffectTextView : Behaviour
{
    /// <summary>An effect without an amount keeps the text of its layout.</summary>
    public void SetAmount(decimal amount)
    {
        string number = Math.Round(amount, MidpointRounding.AwayFromZero).ToString("0");
        if (amount != 0) Get<TextLabel>()!.Text = amount > 0 ? "+" + number : number;
    }
}
