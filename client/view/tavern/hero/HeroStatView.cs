namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A number that a hero fights with, and what it is made of.</summary>
public sealed class HeroStatView : Behaviour
{
    private TextLabel nameText = null!;
    private TextLabel formula = null!;
    private TextLabel value = null!;

    /// <param name="text">The name, and in brackets behind it the formula. What is simply added up has none.</param>
    /// <param name="number">The value.</param>
    public void Setup(string text, string number)
    {
        int bracket = text.IndexOf('(');
        nameText.Text = bracket < 0 ? text : text[..bracket].TrimEnd();
        formula.Text = bracket < 0 ? "" : text[(bracket + 1)..text.LastIndexOf(')')];
        formula.Owner.SetActive(bracket >= 0);
        value.Text = number;
    }
}
