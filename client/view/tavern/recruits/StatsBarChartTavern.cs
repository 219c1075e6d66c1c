namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>One stat of a recruit as low, middling or high among his own.</summary>
public sealed class StatsBarChartTavern : BaseBindableBehaviour
{
    private static readonly string[] Fills = ["kit/bar_fill_bad", "kit/bar_fill_warn", "kit/bar_fill_good"];

    private TextLabel label = null!;
    private Image[] steps = [];

    /// <param name="value">From 0, his lowest, to 1, his highest.</param>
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
