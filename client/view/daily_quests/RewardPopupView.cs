using System.Numerics;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>Hangs under a daily chest and shows what lies in it. Any tap closes it, and still reaches the button beneath.</summary>
public sealed class RewardPopupView : BaseBindableBehaviour, IPointerClickHandler
{
    private const int MostRows = 5;

    /// <summary>From the chest's number to the window, whose tip stands in between.</summary>
    private const float GapToChest = 48;

    private readonly List<CellContentView> rows = [];
    private CanvasGroup canvasGroup = null!;
    private RectTransform window = null!;
    private RectTransform arrow = null!;
    private CellContentView rowTemplate = null!;
    private bool isNeedClose;

    [SetByCode]
    private IDailyChestViewModel? currentChest;

    [Inject]
    public void Initialize(IDailyQuestsWindowViewModel viewModel, ICombinedActivitiesWindowViewModel window)
    {
        SetChest(null);
        viewModel.OnShowReward += Toggle;
        OnUnbind(() => viewModel.OnShowReward -= Toggle);
        BindWithoutArgument(window.IsActive, () => SetChest(null), cached: false);
        BindWithoutArgument(window.Tab, () => SetChest(null), cached: false);
    }

    public void OnPointerClick(PointerEvent? pointer)
    {
        // Closing waits for the frame: the tap may land on another chest, which moves the pop-up instead.
        isNeedClose = true;
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        if (pointer is null) return;
        Stage.Input.HitTestAll(pointer.Position).ElementAtOrDefault(1)?.GetInParents<Button>()?.OnPointerClick(pointer);
    }

    protected override void OnFrame()
    {
        if (isNeedClose) SetChest(null);
    }

    private void Toggle(IDailyChestViewModel chest) => SetChest(chest == currentChest ? null : chest);

    private void SetChest(IDailyChestViewModel? chest)
    {
        currentChest = chest;
        isNeedClose = false;
        canvasGroup.Alpha = chest is null ? 0 : 1;
        canvasGroup.BlocksHits = chest is not null;
        if (chest is null) return;

        // Destroyed objects go at the end of the frame, and would widen the window until then.
        foreach (CellContentView row in rows) row.Owner.SetActive(false);
        rows.DestroyAll();
        rows.AddRange(chest.Contents.Take(MostRows).Select(content => rowTemplate.Show(content)));
        HangUnder(chest.Position);
    }

    private void HangUnder(Vector3 chest)
    {
        Layout.RebuildNow(window);
        window.Position = chest;
        Vector2 wanted = window.AnchoredPosition;
        float room = Math.Max(0, (((RectTransform)window.Parent!).Rect.Width - window.Rect.Width) / 2);
        float x = Math.Clamp(wanted.X, -room, room);
        window.AnchoredPosition = new(x, wanted.Y - GapToChest);
        arrow.AnchoredPosition = new(wanted.X - x, 0);
    }
}
