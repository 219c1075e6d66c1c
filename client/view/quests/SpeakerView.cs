using Brassfold.Cinderlot.View.Battle;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>
/// Shows the NPC who has spoken last as a large figure above the dialogue. The figure gestures briefly at each of the NPC's lines.
/// </summary>
public sealed class SpeakerView : CustomBehaviour
{
    private const float TalkingTime = 2.1f;
    private const float MinHeight = 830;
    private const float Closeness = 0.0004f;
    private const float FollowTime = 0.08f;

    private Transform person = null!;
    private FigureRenderer figure = null!;
    private SceneObject town = null!;
    private List<Image> land = [];
    private float reached;

    /// <param name="battlefield">The battlefield that is the background of the dialogue, or null in the town.</param>
    public void SetBattlefield(string? battlefield)
    {
        town.SetActive(battlefield is null);
        foreach (Image layer in land) layer.Enabled = battlefield is not null;
        if (battlefield is not null) Backdrop.Paint(battlefield, land);
    }

    /// <summary>Extends the scene down to the first line of the dialogue. While there is much free space, the figure is larger.</summary>
    /// <param name="freeHeight">The free height above the first line in the list.</param>
    /// <param name="glides">Whether the change is animated.</param>
    public void ReachDown(float freeHeight, bool glides)
    {
        float distance = Math.Max(0, freeHeight) - reached;
        reached += glides && Math.Abs(distance) > 0.5f ? distance * Math.Min(1, Stage.Clock.RealDelta / FollowTime) : distance;
        RectTransform.SetSize(Axis.Vertical, MinHeight + reached);
        person.LocalScale = new(1 + reached * Closeness);
    }

    /// <summary>Shows the figure of a speaker. Null leaves the scene empty, as for a speaker without a portrait.</summary>
    public void Show(string? portraitKey)
    {
        figure.Figure = portraitKey is null ? null : Stage.Resources.Load<Figure>($"figures/{portraitKey}");
        figure.Play("talk");
        Path = new ContinuesPath().Wait(TalkingTime).Add(() => figure.Play("idle"));
    }
}
