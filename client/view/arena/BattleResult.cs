using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>
/// Shows the result of an arena fight: victory tokens, the new rating and sometimes a new league. A click anywhere closes it.
/// </summary>
public sealed class BattleResult : DefaultView
{
    private const float RatingFadeDuration = 1;

    private AdvancedButton backgroundButton = null!;
    private SceneObject victoryCanvas = null!;
    private SceneObject defeatCanvas = null!;
    private TextLabel victoryRewardText = null!;
    private CanvasGroup rating = null!;
    private Leagues leagues = null!;
    private TextLabel eloText = null!;
    private TextLabel minEloText = null!;
    private TextLabel maxEloText = null!;
    private SceneObject fillProgression = null!;
    private DeltaProgressbar deltaProgressbar = null!;
    private SceneObject promotion = null!;
    private ParticleSystem currentLeagueVictoryEffect = null!;
    private ParticleSystem currentLeagueDefeatEffect = null!;
    private Squad playerSquad = null!;
    private Squad enemySquad = null!;

    [SetByCode]
    private IBattleResult result = null!;

    [Inject]
    public void Initialize(IBattleResult result, IArenaModel arena)
    {
        this.result = result;
        base.Initialize(result);
        backgroundButton.Setup(result.Close, SoundManager);
        Bind(result.VictoryTokens, tokens => victoryRewardText.Text =
            $"{Helper.GetTextSprite("victorytoken")}x{UITextHelper.NumberFormatter.Format(tokens)}");
        Bind(result.PlayerSquad, squad => ShowSquad(playerSquad, squad));
        Bind(result.EnemySquad, squad => ShowSquad(enemySquad, squad));
        result.OnLeaguesUpdate += Show;
        OnUnbind(() => result.OnLeaguesUpdate -= Show);

        void Show() => ShowResult(isPlaced: arena.RatingType.Value != RatingType.Calibration);
    }

    private static void ShowSquad(Squad view, ISquad? squad)
    {
        if (squad is not null) view.Initialize(squad);
    }

    private void ShowResult(bool isPlaced)
    {
        bool isVictory = result.Victory.Value;
        PlaySound(isVictory ? AllSounds.Play.MusicVictory : AllSounds.Play.MusicDefeat);

        // An animation starts only when its object is activated. Deactivate both objects first, in case the window has already shown a
        // result. At present, each battle loads a new window.
        victoryCanvas.SetActive(false);
        defeatCanvas.SetActive(false);
        (isVictory ? victoryCanvas : defeatCanvas).SetActive(true);
        eloText.Text = $"{result.Elo.Value}<size=44>{Helper.GetArrowText(result.EloDelta.Value)}</size>";

        // If this was the last calibration fight, hide the rating until the animation of the calibration ring has ended.
        rating.Alpha = isPlaced && result.CalibrationCompleted.Value ? 1 : 0;
        Path = isPlaced ? Travel() : null;
    }

    /// <summary>Creates the animation that scrolls from the player's league before the fight to the league after it.</summary>
    private ContinuesPath Travel()
    {
        string start = result.Leagues!.Current.Value;
        leagues.Initialize(result.Leagues);
        promotion.SetActive(false);
        SetProgression(false);
        var path = new ContinuesPath();
        if (!result.CalibrationCompleted.Value)
        {
            path.Add(() => result.CalibrationCompleted.Value ? Statuses.Next : Statuses.Wait)
                .Add(RatingFadeDuration, share => rating.Alpha = Easings.CubicEaseOut(share));
        }

        foreach (ILeagueProgress league in result.LeaguesProgress!)
        {
            if (!league.HasProgress) path.Add(() => SetProgression(false));
            path.Add(() => result.Leagues!.SetCurrent(league.LeagueKey))
                .Add(() => leagues.ProcessingAnimation ? Statuses.Wait : Statuses.Next);
            if (result.Victory.Value && league.LeagueKey != start) path.Add(Promote);
            if (!league.HasProgress) continue;

            path.Add(() =>
            {
                SetProgression(true);
                minEloText.Text = $"{league.EloMin}";
                maxEloText.Text = $"{league.EloMax}";
                deltaProgressbar.Initialize(league);
            }).Add(() => deltaProgressbar.ProcessingAnimation ? Statuses.Wait : Statuses.Next);
        }

        return path.Add(() => (result.Victory.Value ? currentLeagueVictoryEffect : currentLeagueDefeatEffect).Play());
    }

    private void Promote()
    {
        promotion.SetActive(false);
        promotion.SetActive(true);
        PlaySound(AllSounds.Play.Downtown.BarPromote);
    }

    /// <summary>Shows or hides the bar with the player's progress within a league. A super league has no such bar.</summary>
    private void SetProgression(bool value) => fillProgression.SetActive(value);
}
