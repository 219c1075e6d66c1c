namespace Brassfold.Cinderlot.View;

/// <summary>Shows a ring that empties repeatedly while the player waits. While it is hidden, it causes no redraws.</summary>
public sealed class WaitingProgress : BaseBindableBehaviour
{
    private Image progressImage = null!;
    private float currentFill;

    public float CicleTimeSeconds { get; set; } = 1;

    protected override void OnFrame()
    {
        if (!IsActiveInCanvas) return;

        currentFill += Time.Delta;
        if (currentFill >= CicleTimeSeconds) currentFill = 0;
        progressImage.FillAmount = 1 - currentFill / CicleTimeSeconds;
    }
}
