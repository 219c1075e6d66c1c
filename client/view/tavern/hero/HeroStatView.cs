namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows a value that a hero has in battles, with its formula.</summary>
public sealed class HeroStatView : Behaviour
{
    private TextLabel nameText = null!;
    private TextLabel formula = null!;
    private TextLabel value = null!;

    /// <param name="text">The name, followed by the formula in brackets. Some values have no formula.</param>
    /// <param name="number">The formatted value.</param>
    public void Setup(string text, string number)
    {
        int bracket = text.IndexOf('(');
        nameText.Text = bracket < 0 ? text : text[..bracket].TrimEnd();
        formula.Text = bracket < 0 ? "" : text[(bracket + 1)..text.LastIndexOf(')')];
        formula.Owner.SetActive(bracket >= 0);
        value.Text = number;
    }
}
