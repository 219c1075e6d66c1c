namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// Shows the probability that a new recruit has a certain rarity, now and after the upgrade of the tavern. If the upgrade does not change
/// the probability, the second number is grey.
/// </summary>
public sealed class UpgradeChancePanel : BaseBindableBehaviour
{
    private TextLabel letter = null!;
    private TextLabel currentChance = null!;
    private TextLabel nextChance = null!;
    private Image arrow = null!;

    public Color GrowingColor { get; set; }

    public Color SameColor { get; set; }

    public void Startup(RarityEnum rarity, IReadOnlyModelItem<float> current, IReadOnlyModelItem<float> next)
    {
        letter.Text = Helper.GetBigLetterOfRarity(rarity);
        BindLocalized(Show, current, next);

        void Show()
        {
            currentChance.Text = $"{current.Value:0.#%}";
            nextChance.Text = $"{next.Value:0.#%}";
            bool isSame = Math.Abs(next.Value - current.Value) < 0.0001f;
            nextChance.Color = isSame ? SameColor : GrowingColor;
            arrow.Color = Color.White.WithAlpha(isSame ? 0.4f : 1);
        }
    }
}
