namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>One step of a job's sure reward. Its thing is dim until enough roles are filled.</summary>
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

    /// <param name="share">How much of this step is done, from 0 to 1.</param>
    /// <param name="isReached">Whether its thing is certain.</param>
    /// <param name="hasBegun">False for a crew that brings nothing yet: its bars would be empty wells.</param>
    public void SetProgress(float share, bool isReached, bool hasBegun)
    {
        bar.SetActive(hasBegun);
        fill.Show(share);
        missing.SetActive(!isReached);
        tick.SetActive(isReached);
    }
}
