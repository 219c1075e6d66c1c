using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>A chest on the progress bar of the daily or weekly tasks.</summary>
public sealed class DailyRewardChestView : BaseBindableBehaviour
{
    private TextLabel scoreLabel = null!;
    private AdvancedButton chestButton = null!;
    private ParticleSystem markParticle = null!;

    /// <summary>The objects that are visible while the chest is closed, ready or opened.</summary>
    private SceneObject[] looks = [];

    private DailyChestStateEnum state;

    [SetByCode]
    public IDailyChestViewModel Chest { get; private set; } = null!;

    public void Initialize(IDailyChestViewModel chest)
    {
        Chest = chest;
        scoreLabel.Text = $"{chest.Score}";
        chestButton.Setup(() => chest.OnClick(scoreLabel.Transform.Position), SoundManager);
        Show(chest.State, isSilent: true);
    }

    /// <summary>
    /// Shows the state of the chest. Plays an effect if the chest has just become ready, unless <paramref name="isSilent"/> is true.
    /// </summary>
    public void Show(DailyChestStateEnum newState, bool isSilent)
    {
        if (newState == DailyChestStateEnum.Ready && state != newState && !isSilent) markParticle.Play();
        state = newState;
        chestButton.Button.IsChosen = newState != DailyChestStateEnum.Closed;
        foreach ((int index, SceneObject look) in looks.Index()) look.SetActive(index == (int)newState);
    }
}
