namespace Brassfold.Cinderlot.View;

/// <summary>Gives an element the size, and optionally the position, of another element that is not its parent.</summary>
public sealed class NonParentUiFitter : Behaviour
{
    public RectTransform? CopyFrom { get; set; }

    public bool CopyPosition { get; set; }

    /// <summary>The maximum width, or 0 if the width is not limited.</summary>
    public float MaxWidth { get; set; }

    /// <summary>The maximum height, or 0 if the height is not limited.</summary>
    public float MaxHeight { get; set; }

    protected override void OnLateFrame()
    {
        if (CopyFrom is null) return;

        if (CopyPosition) Transform.UpdatePosition(CopyFrom.Position);
        RectTransform.SizeDelta = new(Limit(CopyFrom.SizeDelta.X, MaxWidth), Limit(CopyFrom.SizeDelta.Y, MaxHeight));
    }

    private static float Limit(float size, float max) => max > 0 ? Math.Min(size, max) : size;
}
