namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>
/// The content of the overlay for one tutorial stage. If <paramref name="onClick"/> is set, the overlay accepts taps on the whole screen.
/// </summary>
public sealed class OverlayInfo(Action? onClick, IEnumerable<OverlayArea> areas, float messagePosition)
{
    public IReadOnlyList<OverlayArea> Areas { get; } = [.. areas];

    /// <summary>The vertical position of the message, from 0 at the bottom of the screen to 1 at the top.</summary>
    public float MessagePosition { get; } =
        messagePosition is >= 0 and <= 1 ? messagePosition : throw new ArgumentOutOfRangeException(nameof(messagePosition));

    public bool RaycastTarget => onClick is not null;

    /// <summary>Whether a tap anywhere on the screen continues the tutorial. The overlay then displays a hint.</summary>
    public bool ContinuesOnAnyTap { get; init; }

    public void Invoke() => onClick?.Invoke();
}
