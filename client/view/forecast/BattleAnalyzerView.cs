using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>Shows how a battle on the map would end. The player accepts this result or fights the battle.</summary>
public sealed class BattleAnalyzerView : DefaultAnimatedView
{
    private BattleAnalyzerCardView[] enemies = [];
    private BattleAnalyzerCardView[] heroes = [];
    private TextLabel mainLabel = null!;
    private TextLabel enemySquadLabel = null!;
    private TextLabel yourSquadLabel = null!;
    private SceneObject analyzingProgress = null!;
    private SceneObject analyzingFailed = null!;
    private SceneObject noCharge = null!;
    private SceneObject noChargeGlow = null!;
    private AdvancedButton plusButton = null!;
    private BattleAnalyzerTimerView charge = null!;
    private TextLabel hint = null!;
    private ButtonInfo toBattle = null!;
    private ButtonInfo acceptResult = null!;
    private ButtonInfo analyze = null!;

    [SetByCode]
    private IBattleAnalyzerViewModel viewModel = null!;

    /// <summary>Whether the next result is shown only after a pause in which the analyzer seems to calculate.</summary>
    private bool hasToThink;
    private bool isThinking;

    /// <summary>
    /// The status of the forecast that the player sees. While the analyzer seems to calculate, the result is hidden, so that the player
    /// cannot accept it yet.
    /// </summary>
    private BattleAnalyzerStatus ShownCondition => isThinking ? BattleAnalyzerStatus.GettingResult : viewModel.Condition.Value;

    [Inject]
    public void Initialize(IBattleAnalyzerViewModel analyzer)
    {
        viewModel = analyzer;
        base.Initialize(analyzer);
        charge.Initialize(analyzer.Timer);
        BindText(mainLabel, "battle_analyzer_label_main");
        BindText(enemySquadLabel, "battle_analyzer_label_enemysquad");
        BindText(yourSquadLabel, "battle_analyzer_label_yoursquad");
        BindButton(toBattle, "battle_analyzer_button_tobattle", analyzer.ToBattleButtonClick);
        BindButton(acceptResult, "battle_analyzer_button_acceptresult", analyzer.AcceptButtonClick);
        BindButton(analyze, "battle_analyzer_button_analyze", analyzer.AnalyzeButtonClick);
        plusButton.Setup(analyzer.ToBuyAnalyzerButtonClick, SoundManager);
        BindLocalized(ShowCards, analyzer.Heroes, analyzer.Enemies);
        BindWithoutArgument(analyzer.Condition, UpdateCondition);
        BindLocalized(ShowCondition, analyzer.AcceptingInProcess);

        // The player can buy charge in a window above this one. Update the buttons when that window closes.
        BindWithoutArgument(analyzer.IsInteractive, ShowCondition);
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        hasToThink = true;
        UpdateCondition();
    }

    private void UpdateCondition()
    {
        if (viewModel.Condition.Value is BattleAnalyzerStatus.NotAnalyzed or BattleAnalyzerStatus.NoCharge)
        {
            hasToThink = true;
            isThinking = false;
            Path = null;
        }
        else if (hasToThink) AnalyzeForMoment();

        ShowCondition();
    }

    private void AnalyzeForMoment()
    {
        isThinking = true;
        Path = new ContinuesPath().Wait(viewModel.FakeAnalyzeTime).Add(() =>
        {
            hasToThink = isThinking = false;
            ShowCondition();
        });
    }

    private void ShowCondition()
    {
        BattleAnalyzerStatus condition = ShownCondition;
        bool isRequested = condition is not (BattleAnalyzerStatus.NotAnalyzed or BattleAnalyzerStatus.NoCharge);
        analyze.ObjectActive(!isRequested);
        acceptResult.ObjectActive(isRequested);
        acceptResult.Interactable = condition == BattleAnalyzerStatus.Success && !viewModel.AcceptingInProcess.Value;

        // Without charge, there is no forecast, so the fight button becomes the prominent one.
        toBattle.Button.Button.IsChosen = analyze.Button.Button.IsChosen = !isRequested && viewModel.Timer.TimeLeft <= TimeSpan.Zero;

        // If all heroes would die, the button that accepts the result must not be the prominent one.
        bool allDie = condition == BattleAnalyzerStatus.Success && viewModel.Heroes.Value?.All(hero => hero.IsDead) == true;
        acceptResult.Button.Button.IsChosen = allDie;
        hint.Text = Localization.GetText(allDie ? "battle_analyzer_no_way_out" : "battle_analyzer_one_of_many");

        analyzingProgress.SetActive(condition == BattleAnalyzerStatus.GettingResult);
        analyzingFailed.SetActive(condition == BattleAnalyzerStatus.Failed);
        noCharge.SetActive(condition == BattleAnalyzerStatus.NoCharge);
        noChargeGlow.SetActive(condition == BattleAnalyzerStatus.NoCharge
            || (condition == BattleAnalyzerStatus.NotAnalyzed && viewModel.CheckForCharges()));

        bool isKnown = condition is BattleAnalyzerStatus.NotAnalyzed or BattleAnalyzerStatus.Success;
        foreach (BattleAnalyzerCardView card in (BattleAnalyzerCardView[])[.. enemies, .. heroes]) card.SetHidden(!isKnown);
    }

    private void ShowCards()
    {
        Show(enemies, viewModel.Enemies.Value);
        Show(heroes, viewModel.Heroes.Value);

        static void Show(BattleAnalyzerCardView[] cards, IReadOnlyList<IBattleAnalyzerCreatureViewModel>? creatures)
        {
            for (int i = 0; i < cards.Length; i++) cards[i].Show(creatures?.ElementAtOrDefault(i));
        }
    }
}
