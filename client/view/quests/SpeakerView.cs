using Brassfold.Cinderlot.View.Battle;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>Whoever has spoken last stands large behind the talk, and gestures for a moment at each of his lines.</summary>
public sealed class SpeakerView : CustomBehaviour
{
    private const float TalkingTime = 2.1f;
    private const float LeastHeight = 830;
    private const float Closeness = 0.0004f;
    private const float FollowTime = 0.08f;

    private Transform person = null!;
    private FigureRenderer figure = null!;
    private SceneObject town = null!;
    private List<Image> land = [];
    private float reached;

    /// <param name="battlefield">Null in town.</param>
    public void StandIn(string? battlefield)
    {
        town.SetActive(battlefield is null);
        foreach (Image layer in land) layer.Enabled = battlefield is not null;
        if (battlefield is not null) Backdrop.Paint(battlefield, land);
    }

    /// <summary>As long as little was said, the scene reaches down to the first line, and its person stands closer.</summary>
    /// <param name="freeHeight">What is free above the first line in the list of them.</param>
    /// <param name="glides">Whether it takes a moment to get there.</param>
    public void ReachDown(float freeHeight, bool glides)
    {
        float way = Math.Max(0, freeHeight) - reached;
        reached += glides && Math.Abs(way) > 0.5f ? way * Math.Min(1, Stage.Clock.RealDelta / FollowTime) : way;
        RectTransform.SetSize(Axis.Vertical, LeastHeight + reached);
        person.LocalScale = new(1 + reached * Closeness);
    }

    /// <summary>Null leaves the scene empty, as for a line of the narrator.</summary>
    public void Show(string? portraitKey)
    {
        figure.Figure = portraitKey is null ? null : Stage.Resources.Load<Figure>($"figures/{portraitKey}");
        figure.Play("talk");
        Path = new ContinuesPath().Wait(TalkingTime).Add(() => figure.Play("idle"));
    }
}
