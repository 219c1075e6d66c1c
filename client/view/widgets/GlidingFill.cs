namespace Brassfold.Cinderlot.View;

/// <summary>Animates the fill of a bar to each new value.</summary>
[AddedBeside(typeof(Image))]
public sealed class GlidingFill : CustomBehaviour
{
    private const float Duration = 0.3f;

    private float goal = -1;

    /// <param name="share">The new value, from 0 to 1.</param>
    public void Show(float share)
    {
        if (share == goal && ActiveAndEnabled) return;

        Image fill = Get<Image>()!;
        float from = fill.FillAmount;
        bool isFirst = goal < 0;
        goal = share;
        if (isFirst || !ActiveAndEnabled)
        {
            Path = null; // a hidden bar would continue the last animation when it appears again
            fill.FillAmount = share;
        }
        else Path = new ContinuesPath().Add(Duration, Glide);

        void Glide(float progress) => fill.FillAmount = float.Lerp(from, share, Easings.CubicEaseOut(progress));
    }
}
