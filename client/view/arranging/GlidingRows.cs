namespace Brassfold.Cinderlot.View;

/// <summary>Animates the rows of a column. When a row is added, removed or moved, the existing rows slide to their new positions.</summary>
public sealed class GlidingRows : Behaviour
{
    private const float Duration = 0.2f;

    private readonly Dictionary<RectTransform, Glide> glides = [];

    // Runs just before drawing, because all rows have then been added, removed and arranged.
    protected override void OnLateFrame() => Stage.BeforeDrawing(Follow);

    private void Follow()
    {
        int count = 0;
        for (int index = 0; index < Transform.Children.Count; index++)
        {
            if (Transform.Children[index] is not RectTransform { Owner.Active: true } row) continue;

            Follow(row);
            count++;
        }

        if (glides.Count == count) return;
        foreach (RectTransform gone in glides.Keys.Where(row => !row.Exists() || !row.Owner.Active).ToArray()) glides.Remove(gone);
    }

    private void Follow(RectTransform row)
    {
        float position = row.AnchoredPosition.Y;
        if (!glides.TryGetValue(row, out Glide glide)) glides[row] = new(position, 0, 0);
        else if (glide.Position != position) glides[row] = glide = new(position, row.Shift.Y + position - glide.Position, Time.Now);
        if (glide.Distance == 0) return;

        float progress = Math.Min(1, (float)(Time.Now - glide.Start) / Duration);
        row.Shift = row.Shift with { Y = (1 - Easings.CubicEaseOut(progress)) * glide.Distance };
        if (progress == 1) glides[row] = glide with { Distance = 0 };
    }

    /// <param name="Position">The position that the layout has given to the row.</param>
    /// <param name="Distance">How far below this position the row was when its animation started.</param>
    private readonly record struct Glide(float Position, float Distance, double Start);
}
