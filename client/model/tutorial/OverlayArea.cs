using System.Numerics;

namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>The ways in which the overlay can draw an area.</summary>
public enum AreaTypeEnum
{
    Fader,
    Highlighter,
    FingerHighlighter,
    Invisible,
    BorderArrows,
}

public interface IOverlayArea
{
    /// <summary>The corners in screen pixels, in this order: bottom left, top left, top right, bottom right.</summary>
    Vector2[] Corners { get; }

    AreaTypeEnum Type { get; }
    bool RaycastTarget { get; }
}

public interface IHoldOverlayArea : IOverlayArea;

/// <summary>An area of the screen that a tutorial highlights or whose clicks it receives.</summary>
public class OverlayArea(Action? onClick, Vector2[] corners, AreaTypeEnum type) : IOverlayArea
{
    /// <summary>The corners of the area in screen pixels. Updated when the highlighted element has moved.</summary>
    public Vector2[] Corners { get; set; } = corners.Length == 4 ? corners : throw new ArgumentException("Length != 4", nameof(corners));

    public AreaTypeEnum Type => type;

    public bool RaycastTarget => onClick is not null;

    public void Invoke() => onClick?.Invoke();
}

/// <summary>A highlighted area that the player has to press and hold.</summary>
public sealed class HoldOverlayArea(Action? onHoldStart, Action? onHoldEnd, Vector2[] corners, AreaTypeEnum type)
    : OverlayArea(onHoldStart, corners, type), IHoldOverlayArea
{
    public void HoldStart() => Invoke();

    public void HoldRelease() => onHoldEnd?.Invoke();
}
