using Brassfold.Cinderlot.ViewModel.Arena;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>A row of league badges. The badge in the middle is the largest.</summary>
public sealed class Leagues : BaseBindableBehaviour
{
    /// <summary>The distance between the centres of two neighbouring badges, in UI units.</summary>
    private const float Pitch = 367.631f;

    /// <summary>
    /// The distances from the middle of the row at which a badge begins to fade and at which it is invisible. The unit is the distance
    /// between two badges.
    /// </summary>
    private const float FadeStart = 1.7f, FadeEnd = 2;

    private readonly List<Image> badges = [];

    private Image leagueTemplate = null!;

    [SetByCode]
    private ILeagues? leagues;

    /// <summary>The index of the badge in the middle. While the row scrolls, the index is fractional.</summary>
    private float middle;

    /// <summary>
    /// The curve of a scroll animation. For each time in seconds, it defines how much of the distance the row has scrolled, from 0 to 1.
    /// </summary>
    public Curve CurvePosition { get; set; } = new();

    /// <summary>
    /// The curve for the size of a badge. It defines how much larger a badge is at each distance from the middle, where 1 is the distance
    /// between two neighbouring badges.
    /// </summary>
    public Curve CurveScaleSymmetrical { get; set; } = new();

    public bool ProcessingAnimation { get; private set; }

    public void Initialize(ILeagues leagues)
    {
        Unbind();
        Path = null;
        ProcessingAnimation = false;
        this.leagues = leagues;
        badges.DestroyAll();
        foreach (string league in leagues.MLeagues)
        {
            badges.Add(leagueTemplate.Clone());
            badges[^1].Sprite = Helper.GetSprite($"Textures/Ranks/{league}");
        }

        Arrange(IndexOf(leagues.Current.Value));
        Bind(leagues.Current, ScrollTo, cached: false, invokeOnStart: false);
    }

    private int IndexOf(string league) => leagues!.MLeagues.ToList().IndexOf(league);

    private void ScrollTo(string league)
    {
        float from = middle;
        float to = IndexOf(league);
        float duration = CurvePosition.LastKeyTime;
        ProcessingAnimation = true;
        Path = new ContinuesPath()
            .Add(duration, share => Arrange(float.Lerp(from, to, CurvePosition.Evaluate(share * duration))))
            .Add(() => { ProcessingAnimation = false; });
    }

    private void Arrange(float middle)
    {
        this.middle = middle;
        foreach ((int index, Image badge) in badges.Index())
        {
            float distance = index - middle;
            badge.RectTransform.AnchoredPosition = new(distance * Pitch, 0);
            badge.Transform.Scale = 1 + CurveScaleSymmetrical.Evaluate(Math.Abs(distance));
            badge.Color = Color.White.WithAlpha(Math.Clamp((FadeEnd - Math.Abs(distance)) / (FadeEnd - FadeStart), 0, 1));
        }
    }
}
