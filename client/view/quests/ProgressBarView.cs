namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>The progress bar in a dialogue that is visible for a moment before the result of a random event appears.</summary>
public sealed class ProgressBarView : CustomBehaviour
{
    private Image progress = null!;
    private TextLabel progressText = null!;

    public bool InProgress => Owner.Active;

    public void Setup(float duration)
    {
        Owner.SetActive(true);
        Show(0);
        Path = new ContinuesPath().Add(duration, Show).Add(() => Owner.SetActive(false));
    }

    private void Show(float share)
    {
        progress.FillAmount = share;
        progressText.Text = $"{share:0%}";
    }
}
