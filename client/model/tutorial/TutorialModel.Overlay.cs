/*
 * Holds what the tutorial overlay currently displays and passes the player's taps back to the
 * stage that supplied it. SendInfo replaces the content as a whole, and ResetInfo removes it. The
 * icon and message key are set separately by ShowStage, which also calls ResetInfo when the shown
 * tutorial ends or is hidden.
 */
namespace Brassfold.Cinderlot.Model.Tutorial;

public sealed partial class TutorialModel
{
    private readonly ModelItemList<OverlayArea> areas = [];
    private readonly ModelItem<string?> iconID = new(null);
    private readonly ModelItem<string?> messageKey = new(null);
    private readonly ModelItem<float> messagePosition = new(0);
    private readonly ModelItem<bool> raycastTarget = new(false);
    private readonly ModelItem<bool> continuesOnAnyTap = new(false);
    private OverlayInfo? overlay;

    public IReadOnlyModelItemList<IOverlayArea> Areas => areas;

    public IReadOnlyModelItem<string?> IconID => iconID;

    public IReadOnlyModelItem<string?> MessageKey => messageKey;

    public IReadOnlyModelItem<float> MessagePosition => messagePosition;

    public IReadOnlyModelItem<bool> RaycastTarget => raycastTarget;

    public IReadOnlyModelItem<bool> ContinuesOnAnyTap => continuesOnAnyTap;

    public Action<float>? OnMessagePositionChanged { get; set; }

    public void SendInfo(OverlayInfo info)
    {
        ArgumentNullException.ThrowIfNull(info);
        // Removes the old areas first, because AddRange below only appends.
        ResetInfo();
        overlay = info;
        raycastTarget.Set(info.RaycastTarget);
        continuesOnAnyTap.Set(info.ContinuesOnAnyTap);
        messagePosition.Set(info.MessagePosition);
        OnMessagePositionChanged?.Invoke(info.MessagePosition);
        areas.AddRange(info.Areas);
    }

    /// <summary>
    /// Leaves the message position unchanged; the next SendInfo overwrites it.
    /// </summary>
    public void ResetInfo()
    {
        overlay = null;
        raycastTarget.Set(false);
        continuesOnAnyTap.Set(false);
        areas.ClearCollection();
    }

    public void OnClick()
    {
        // The pattern does not match null, so a tap that arrives after the overlay was removed is
        // ignored instead of throwing.
        if (overlay is { RaycastTarget: false }) throw new InvalidOperationException("Overlay is not raycast target");
        overlay?.Invoke();
    }

    public void AreaOnClick(IOverlayArea area) => FindShown(area)?.Invoke();

    public void AreaOnHoldStart(IHoldOverlayArea area) => (FindShown(area) as HoldOverlayArea)?.HoldStart();

    public void AreaOnHoldRelease(IHoldOverlayArea area) => (FindShown(area) as HoldOverlayArea)?.HoldRelease();

    /// <summary>
    /// Compares references, so a click on an area of an already replaced overlay finds nothing and
    /// has no effect.
    /// </summary>
    private OverlayArea? FindShown(IOverlayArea area) => areas.FirstOrDefault(shown => ReferenceEquals(shown, area));
}
