namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>What the overlay shows for one stage. With <paramref name="onClick"/> the whole screen takes the tap.</summary>
public sealed class OverlayInfo(Action? onClick, IEnumerable<OverlayArea> areas, float messagePosition)
{
    public IReadOnlyList<OverlayArea> Areas { get; } = [.. areas];

    /// <summary>How high the message sits, from 0 to 1.</summary>
    public float MessagePosition { get; } =
        messagePosition is >= 0 and <= 1 ? messagePosition : throw new ArgumentOutOfRangeException(nameof(messagePosition));

    public bool RaycastTarget => onClick is not null;

    /// <summary>Whether it is all the same where the player taps, which the overlay then says.</summary>
    public bool GoesOnAnywhere { get; init; }

    public void Invoke() => onClick?.Invoke();
}
