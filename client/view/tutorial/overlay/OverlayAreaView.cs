using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// Covers the target of a tutorial. If the tutorial has an action for clicks on the target, this view receives them, and the tooltip below
/// still appears when the mouse points at the target.
/// </summary>
public sealed class OverlayAreaView
    : CustomBehaviour, IPointerClickHandler, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    /// <summary>
    /// The factor for the opacity of the shade if a text has no target. Such a text is about the whole screen, which must remain visible.
    /// </summary>
    private const float ShadeOverAll = 0.55f;

    private static readonly Color ArrowsInDaylight = new(0, 0.5f, 1);

    /// <summary>
    /// The minimum distance between the frame and the edge of the screen, in UI units. It leaves space for the lines of the frame at their
    /// largest size.
    /// </summary>
    private static readonly Vector2 FrameLines = new(34);

    /// <summary>
    /// How much smaller than the target the frame is on each side, in UI units. The lines are outside the frame, so that they are on the edge
    /// of the target and do not cover what is beside it.
    /// </summary>
    private static readonly Vector2 FrameInset = new(12);

    /// <summary>
    /// The size of the hand that points at the target, in UI units. The hand is below or above the target and moves back and forth.
    /// </summary>
    private static readonly Vector2 HandSize = new(208, 176);

    private const float Gap = 8;

    private const float AttentionTime = 0.3f;

    /// <summary>
    /// How much wider and higher than normal the bright area around the target becomes after a click elsewhere, in UI units. The area then
    /// shrinks to its normal size.
    /// </summary>
    private const float AttentionWidth = 260;

    private SceneObject? shading = null;
    private RectTransform? frame = null;
    private RectTransform? hand = null;
    private ITutorialOverlayViewModel viewModel = null!;
    private IOverlayArea area = null!;
    private Vector2[]? corners;
    private Tooltip? below;

    [SetByCode]
    private RectTransform line = null!;

    public AreaTypeEnum Type { get; set; }

    /// <param name="viewModel">Notified of clicks on the area.</param>
    /// <param name="area">The area to show.</param>
    /// <param name="line">The text of the tutorial, which the hand should not cover.</param>
    public void Initialize(ITutorialOverlayViewModel viewModel, IOverlayArea area, RectTransform line)
    {
        this.viewModel = viewModel;
        this.area = area;
        this.line = line;
        Get<Graphic>()!.HitTarget = area.RaycastTarget;
        Place();

        bool isShaded = viewModel.TutorialFtue.Value is TutorialFtue.old_ftue or TutorialFtue.new_ftue_with_shading;
        shading?.SetActive(isShaded);
        if (isShaded || Type != AreaTypeEnum.BorderArrows) return;

        foreach (TutorialSelectorPulseAnimator arrow in GetAllInChildren<TutorialSelectorPulseAnimator>()) arrow.Tint = ArrowsInDaylight;
    }

    /// <summary>Draws the player's attention to the target after a click elsewhere.</summary>
    public void CallAttention()
    {
        hand?.GetInChildren<TutorialSelectorPulseAnimator>()?.DelayBeforeShow = 0;
        if (shading?.Get<RectTransform>() is { } light)
        {
            Path = new ContinuesPath().AddInSight(
                AttentionTime, progress => light.SizeDelta = new Vector2(AttentionWidth * (1 - Easings.CubicEaseOut(progress))));
        }
    }

    public void OnPointerClick(PointerEvent? pointer)
    {
        // Play the sound of a click, because the tutorial often runs the button's action without its sound.
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        if (area is not IHoldOverlayArea) viewModel.AreaOnClick(area);
    }

    public void OnPointerDown(PointerEvent? pointer)
    {
        if (area is IHoldOverlayArea hold) viewModel.AreaOnHoldStart(hold);
    }

    public void OnPointerUp(PointerEvent? pointer)
    {
        if (area is IHoldOverlayArea hold) viewModel.AreaOnHoldRelease(hold);
    }

    public void OnPointerEnter(PointerEvent? pointer)
    {
        if (pointer is null) return;

        SceneObject? topmost = Stage.Input.HitTestAll(pointer.Position).Find(hit => hit.GetInParents<TutorialOverlayView>() is null);
        below = topmost?.GetInParents<Tooltip>();
        below?.OnPointerEnter(pointer);
    }

    public void OnPointerExit(PointerEvent? pointer)
    {
        if (below.Exists()) below.OnPointerExit(pointer);
        below = null;
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        OnPointerExit(null);
    }

    protected override void OnLateFrame()
    {
        if (area.Corners != corners) Place();
    }

    private void Place()
    {
        corners = area.Corners;
        RectTransform.SetScreenCorners(corners, Get<Graphic>()!.Canvas!.Camera);
        shading?.Get<CanvasGroup>()!.Alpha = corners[0] == corners[2] ? ShadeOverAll : 1;

        Rect room = ((RectTransform)RectTransform.Parent!).RectIn(RectTransform);
        if (frame is not null) PlaceFrame(room);
        if (hand is not null) PlaceHand(room);
    }

    /// <summary>Places the frame at the edge of the area, but not beyond the edge of the screen.</summary>
    private void PlaceFrame(Rect room)
    {
        Rect box = RectTransform.Rect;
        Rect around = box.Grown(-FrameInset).Intersection(room.Grown(-FrameLines));
        frame!.SizeDelta = around.Size - box.Size;
        frame.AnchoredPosition = around.Center - box.Center;
    }

    /// <summary>Places the hand below or above the area and turns it to the right or left, so that most of it is visible.</summary>
    private void PlaceHand(Rect room)
    {
        Rect box = RectTransform.Rect;
        Rect words = line.RectIn(RectTransform);
        var options =
            from up in new[] { -1, 1 }
            from right in new[] { 1, -1 }
            let tip = new Vector2(box.Center.X, up < 0 ? box.Min.Y - Gap : box.Max.Y + Gap)
            let covered = Rect.FromCorners(tip, tip + HandSize * new Vector2(right, up))
            orderby MathF.Round(AreaOf(covered.Intersection(words)) - AreaOf(covered.Intersection(room)))
            select (tip, turn: new Vector2(right, -up));

        (Vector2 position, Vector2 turned) = options.First();
        hand!.AnchoredPosition = position - box.Center;
        hand.LocalScale = new Vector3(turned, 1);

        static float AreaOf(Rect part) => part.Width * part.Height;
    }
}
