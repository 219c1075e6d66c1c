using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Lies over what a lesson means, and takes its taps if the lesson wants them.</summary>
public sealed class OverlayAreaView : CustomBehaviour, IPointerClickHandler, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>A line that points at nothing speaks of the whole screen, which is to be seen then.</summary>
    private const float ShadeOverAll = 0.55f;

    private static readonly Color ArrowsInDaylight = new(0, 0.5f, 1);

    private SceneObject? shading = null;
    private ITutorialOverlayViewModel viewModel = null!;
    private IOverlayArea area = null!;
    private Vector2[]? corners;

    public AreaTypeEnum Type { get; set; }

    public void Initialize(ITutorialOverlayViewModel viewModel, IOverlayArea area)
    {
        (this.viewModel, this.area) = (viewModel, area);
        Get<Graphic>()!.HitTarget = area.RaycastTarget;
        Place();

        bool isShaded = viewModel.TutorialFtue.Value is TutorialFtue.old_ftue or TutorialFtue.new_ftue_with_shading;
        shading?.SetActive(isShaded);
        if (isShaded || Type != AreaTypeEnum.BorderArrows) return;

        foreach (TutorialSelectorPulseAnimator arrow in GetAllInChildren<TutorialSelectorPulseAnimator>()) arrow.Tint = ArrowsInDaylight;
    }

    public void OnPointerClick(PointerEvent? pointer)
    {
        // The lesson presses the button below without a sound.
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

    protected override void OnLateFrame()
    {
        if (area.Corners != corners) Place();
    }

    private void Place()
    {
        corners = area.Corners;
        RectTransform.SetScreenCorners(corners, Get<Graphic>()!.Canvas!.Camera);
        shading?.Get<CanvasGroup>()!.Alpha = corners[0] == corners[2] ? ShadeOverAll : 1;
    }
}
