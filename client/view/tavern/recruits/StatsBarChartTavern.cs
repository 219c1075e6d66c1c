namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows whether a stat of a recruit is low, medium or high, compared with the recruit's other stats.</summary>
public sealed class StatsBarChartTavern : BaseBindableBehaviour
{
    private static readonly string[] Fills = ["kit/bar_fill_bad", "kit/bar_fill_warn", "kit/bar_fill_good"];

    private TextLabel label = null!;
    private Image[] steps = [];

    /// <param name="value">From 0 for the recruit's lowest stat to 1 for the highest.</param>
    public void Init(decimal value, StatType stat)
    {
        int lit = value switch
        {
            < 0.33m => 1,
            < 0.66m => 2,
            _ => 3,
        };
        for (int i = 0; i < lit; i++)
        {
            steps[i].Sprite = Helper.GetSprite(Fills[lit - 1]);
            steps[i].Color = Color.White;
        }

        BindLocalized(() => label.Text = Helper.GetTextSprite(stat) + stat.Localize("effectshort", Localization));
    }
}
