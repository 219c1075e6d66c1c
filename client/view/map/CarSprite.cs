using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>A car seen from above. It was painted in 36 headings, so that light and shadow fit each of them.</summary>
public sealed class CarSprite : Behaviour
{
    [SetByCode]
    private PictureSheet? headings;

    public void Show(string name)
    {
        headings?.Dispose();
        headings = new PictureSheet($"map/{name}", columns: 6, rows: 6);
    }

    /// <summary>The first picture looks right, each next one 10 degrees further to the left.</summary>
    public void Turn(Quaternion rotation)
    {
        IReadOnlyList<Sprite> pictures = headings!.Pictures;
        Get<SpriteRenderer>()!.Sprite = pictures[(int)MathF.Round(rotation.ToEuler().Z * pictures.Count / 360) % pictures.Count];
    }

    protected override void OnDestroyed() => headings?.Dispose();
}
