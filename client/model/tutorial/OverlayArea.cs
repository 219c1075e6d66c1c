using System.Numerics;

namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>How the overlay draws an area.</summary>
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
    /// <summary>In screen pixels: bottom left, top left, top right, bottom right.</summary>
    Vector2[] Corners { get; }

    AreaTypeEnum Type { get; }
    bool RaycastTarget { get; }
}

public interface IHoldOverlayArea : IOverlayArea;

/// <summary>A part of the screen at which a tutorial points.</summary>
public class OverlayArea(Action? onClick, Vector2[] corners, AreaTypeEnum type) : IOverlayArea
{
    /// <summary>Replaced when what it marks has moved.</summary>
    public Vector2[] Corners { get; set; } = corners.Length == 4 ? corners : throw new ArgumentException("Length != 4", nameof(corners));

    public AreaTypeEnum Type => type;

    public bool RaycastTarget => onClick is not null;

    public void Invoke() => onClick?.Invoke();
}

/// <summary>An area that the player is to press and hold.</summary>
public sealed class HoldOverlayArea(Action? onHoldStart, Action? onHoldEnd, Vector2[] corners, AreaTypeEnum type)
    : OverlayArea(onHoldStart, corners, type), IHoldOverlayArea
{
    public void HoldStart() => Invoke();

    public void HoldRelease() => onHoldEnd?.Invoke();
}
