/*
 * Displays the remaining time of a timer as text and as a row of cells. A nested TimerView holds
 * the time, and OnFrame reads it in each frame to work out the number of lit cells. The cells, the
 * back light and the text colour are touched only when that number changes.
 */
using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>Shows the charge of the battle analyzer: one cell for each six hours, and the remaining time.</summary>
public sealed class BattleAnalyzerTimerView : BaseBindableBehaviour
{
    private const int SegmentHours = 6;

    private static readonly string[] Colors = ["bad", "warn", "good"];

    private Image[] cells = [];
    private SceneObject backLight = null!;
    private TimerView timerView = null!;
    private TextLabel timeText = null!;
    /// <summary>
    /// No real count is -1, so the first frame always sets up the cells.
    /// </summary>
    private int shownCells = -1;

    public Color EmptyColor { get; set; }

    public void Initialize(ITimerViewModel timer)
    {
        BindLocalized(() =>
        {
            timerView.LocalizedTimeSymbols = Helper.GetTimeSymbols(Localization);
            timerView.TimeLeftZero = Localization.GetText("battle_analyzer_buy_label_stoped");
            timerView.Initialize(timer);
        });
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        TimeSpan left = timerView.TimeLeft;
        // A started block of six hours counts as a full cell: 5 hours light one cell, and 6 or 7
        // hours light two. Less than a second counts as empty, which the added 1 would otherwise
        // turn into one cell.
        int count = left.TotalSeconds < 1 ? 0 : Math.Min((int)left.TotalHours / SegmentHours + 1, cells.Length);
        if (count == shownCells) return;

        shownCells = count;
        backLight.SetActive(count == 0);
        timeText.Color = count == 0 ? EmptyColor : Color.White;
        for (int i = 0; i < cells.Length; i++)
        {
            cells[i].Enabled = i < count;
            // All lit cells share the colour for their number: "bad" for one, "warn" for two and
            // "good" for three or more.
            if (i < count) cells[i].Sprite = Helper.GetSprite($"kit/bar_fill_{Colors[Math.Min(count - 1, 2)]}");
        }
    }
}
