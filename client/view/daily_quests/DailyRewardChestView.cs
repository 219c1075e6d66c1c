using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>A chest on the score bar.</summary>
public sealed class DailyRewardChestView : BaseBindableBehaviour
{
    private TextLabel scoreLabel = null!;
    private AdvancedButton chestButton = null!;
    private ParticleSystem markParticle = null!;

    /// <summary>What is shown of it while it is closed, ready and opened.</summary>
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

    /// <summary>Bursts into light when it has just become ready, unless that is no news.</summary>
    public void Show(DailyChestStateEnum newState, bool isSilent)
    {
        if (newState == DailyChestStateEnum.Ready && state != newState && !isSilent) markParticle.Play();
        state = newState;
        chestButton.Button.IsChosen = newState != DailyChestStateEnum.Closed;
        foreach ((int index, SceneObject look) in looks.Index()) look.SetActive(index == (int)newState);
    }
}
