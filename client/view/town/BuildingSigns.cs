namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>
/// Shows the name of an unlocked building, a mark until the first visit, and an outline while the player points at the building.
/// </summary>
public sealed class BuildingSigns : Behaviour
{
    private Image outline = null!;
    private TextLabel nameText = null!;
    private SceneObject unvisitedMark = null!;
    private SceneObject flags = null!;

    public TextLabel NameText => nameText;

    /// <summary>Shows the mark for an unvisited building or, after the first visit, the badges. Both are in the same corner.</summary>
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
