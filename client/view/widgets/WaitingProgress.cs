namespace Brassfold.Cinderlot.View;

/// <summary>Empties a ring again and again while the player waits. Hidden, it leaves the screen at rest.</summary>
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
