using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// The screen with the available recruits. The slot of a hired recruit remains empty, so that no card moves while the player is about to
/// click it.
/// </summary>
public sealed class TavernRecrutingView : DefaultAnimatedView
{
    private const float TimeBetweenCards = 0.15f;

    private readonly OrderedDictionary<IRecruitViewModel, RecruitView> recruitViews = [];

    private TextLabel titleText = null!;
    private TextLabel softCurrencyText = null!;
    private TextLabel hardCurrencyText = null!;
    private TextLabel capacityLabel = null!;
    private TextLabel chancePanelLabelText = null!;
    private TextLabel timerLabel = null!;
    private TimerView refreshTimer = null!;
    private Canvas smallTimer = null!;
    private Canvas quietTavern = null!;
    private SceneObject chansePanel = null!;
    private SceneObject refreshButtonsPanel = null!;
    private RarityChanceView chanceViewTemplate = null!;
    private RectTransform[] seats = [];
    private RecruitView heroItemViewPrototype = null!;
    private CanvasGroup canvasGroup = null!;
    private AdvancedButton addCapacityAdvancedButton = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo switchAdditionalPanelButtonInfo = null!;
    private HiredHeroView newcomer = null!;
    private ITavernRecrutingViewModel recrutingViewModel = null!;
    private double nextCardTime;

    /// <summary>The recruits that the player can afford. Null if there are none, or while cards are sliding in.</summary>
    public IReadOnlyCollection<RecruitView>? AffordableRecruits
    {
        get
        {
            ICollection<RecruitView> cards = recruitViews.Values;
            bool isAtRest = cards.Count == recrutingViewModel.Recruits.Count && !cards.Any(card => card.IsSliding);
            return isAtRest && cards.Where(card => card.IsAffordable).ToArray() is { Length: > 0 } affordable ? affordable : null;
        }
    }

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ITavernRecrutingViewModel viewModel, ITavernViewModel tavern)
    {
        base.Initialize(viewModel);
        recrutingViewModel = viewModel;
        BindText(titleText, "hiring_recruits");
        BindText(chancePanelLabelText, "chance_to_get");
        BindText(timerLabel, "bar_label_new_recruits");
        BindLocalized(() => capacityLabel.Text =
            $"{Localization.GetText("capacity")}: {tavern.CapacityLabel.Value.Color(Color.White)}", tavern.CapacityLabel);
        BindLocalized(
            () => softCurrencyText.Text = UITextHelper.NumberFormatter.Format(viewModel.SoftCurrencyCount.Value),
            viewModel.SoftCurrencyCount);
        BindLocalized(
            () => hardCurrencyText.Text = UITextHelper.NumberFormatter.Format(viewModel.HardCurrencyCount.Value),
            viewModel.HardCurrencyCount);

        BindButton(backButtonInfo, "back", viewModel.Leave);
        BindButton(switchAdditionalPanelButtonInfo, "refresh", viewModel.SwitchAdditionalPanel);
        addCapacityAdvancedButton.Setup(viewModel.PurchaseTavernCapacity, SoundManager);
        Bind(viewModel.ChansePanelVisibility, chansePanel.SetActive);
        Bind(viewModel.RefreshButtonsPanelVisibility, refreshButtonsPanel.SetActive);
        BindToAddItem(tavern.CurrentLevelChances, chance => chanceViewTemplate.Clone().Initialize(chance.Key, chance.Value));

        refreshTimer.Initialize(tavern.DeliveryTimer);
        Bind(viewModel.UpdateTavernTimerVisibility, isQuiet => (quietTavern.Enabled, smallTimer.Enabled) = (isQuiet, !isQuiet));
        BindToRemoveItem(viewModel.Recruits, Remove, cached: false);

        viewModel.HeroHired += IntroduceHero;
        OnUnbind(() => viewModel.HeroHired -= IntroduceHero);
    }

    protected override void SetInteractive(bool value)
    {
        // While the animation of a new hero is playing, the screen is disabled. Tutorials then wait, too.
        value = value && !newcomer.IsPlaying;
        base.SetInteractive(value);
        canvasGroup.Interactable = value;
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        newcomer.Owner.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Time.Now < nextCardTime || !IsActiveInCanvas) return;

        if (recrutingViewModel.Recruits.FirstOrDefault(recruit => !recruitViews.ContainsKey(recruit)) is { } recruit) Add(recruit);
    }

    private void Add(IRecruitViewModel recruit)
    {
        PlaySound(recruit.Rarity >= RarityEnum.Rare
            ? AllSounds.Play.Downtown.BarRerollGood
            : AllSounds.Play.Downtown.BarRerollStandart);

        RecruitView card = heroItemViewPrototype.CloneChild(seats.First(IsFree));
        card.Initialize(recrutingViewModel, recruit);
        card.PlayShow();
        recruitViews.Add(recruit, card);
        nextCardTime = Time.Now + TimeBetweenCards;
    }

    private void Remove(IRecruitViewModel recruit)
    {
        if (recruitViews.Remove(recruit, out RecruitView? card)) card.PlayHide();
    }

    private void IntroduceHero(IHero hero)
    {
        if (!IsActiveInCanvas) return;

        newcomer.Introduce(hero, onEnd: () => SetInteractive(IsInteractive));
        SetInteractive(false);
    }

    private bool IsFree(RectTransform seat) => recruitViews.Values.All(card => card.Transform.Parent != seat);
}
