namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>What every open building wears: a name board, a mark until its first visit, and a rim when it is touched.</summary>
public sealed class BuildingSigns : Behaviour
{
    private Image outline = null!;
    private TextLabel nameText = null!;
    private SceneObject unvisitedMark = null!;
    private SceneObject flags = null!;

    public TextLabel NameText => nameText;

    /// <summary>The mark and the flags share one corner; before the first visit everything is new anyway.</summary>
    public void ShowUnvisited(bool unvisited)
    {
        unvisitedMark.SetActive(unvisited);
        flags.SetActive(!unvisited);
    }

    public void ShowOutline(float strength)
    {
        outline.Enabled = strength > 0;
        outline.Color = outline.Color.WithAlpha(strength);
    }
}
