namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>One step of a mission's guaranteed reward. Its item is dimmed until the crew has enough of the required roles.</summary>
public sealed class SureRewardView : Behaviour
{
    private SceneObject bar = null!;
    private GlidingFill fill = null!;
    private CellContentView cell = null!;
    private SceneObject missing = null!;
    private SceneObject tick = null!;

    private CellContentView? shown;

    public void Show(ICellContentBaseViewModel? item)
    {
        shown?.Owner.Destroy();
        shown = item is null ? null : cell.Show(item);
    }

    /// <param name="share">The progress of this step, from 0 to 1.</param>
    /// <param name="isReached">Whether the player will get the item.</param>
    /// <param name="hasBegun">Whether the total progress is above 0. If not, the progress bars are hidden.</param>
    public void SetProgress(float share, bool isReached, bool hasBegun)
    {
        bar.SetActive(hasBegun);
        fill.Show(share);
        missing.SetActive(!isReached);
        tick.SetActive(isReached);
    }
}
