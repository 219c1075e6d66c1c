using System.Numerics;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.DailyQuests;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>
/// The pop-up below a daily or weekly chest that shows its contents. A click on another chest in it shows what that chest can contain. Any
/// other click on the page closes the pop-up and, outside its window, also presses the button behind it.
/// </summary>
public sealed class RewardPopupView : BaseBindableBehaviour, IPointerClickHandler
{
    private const int MaxRows = 5;

    /// <summary>
    /// The distance in UI units from the label of the chest down to the pop-up. It leaves space for the arrow of the pop-up.
    /// </summary>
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
        // Close the pop-up only after the button behind it has handled the click. If this button shows the contents of another chest, the
        // pop-up moves there instead.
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

        rows.DestroyAll();
        rows.AddRange(chest.Contents.Take(MaxRows).Select(ShowRow));
        HangUnder(chest.Position);
    }

    private CellContentView ShowRow(IOfferContentViewModel content)
    {
        CellContentView row = rowTemplate.Show(content);

        // A click on a row without an action closes the pop-up.
        row.Owner.GetOrAdd<CanvasGroup>().BlocksHits = content.OnClickAction is not null;
        return row;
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
