using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The tavern's hall: a row for every hero who passes the filter, the strongest on top.</summary>
public sealed class TavernMainView : DefaultAnimatedView
{
    /// <summary>As many as are in sight: a full house would hold up the frame in which the hall opens.</summary>
    private const int NewRowsPerFrame = 7;

    private readonly List<IHeroWithActivity> waiting = [];
    private readonly List<BarHeroItemView> barHeroItemViews = [];
    private readonly Stack<BarHeroItemView> pool = [];

    private TextLabel titleText = null!;
    private TextLabel levelLabel = null!;
    private TextLabel capacityLabel = null!;
    private TextLabel noHeroesLabelText = null!;
    private SceneObject quietTavern = null!;
    private Image filterFunnelIcon = null!;
    private BarHeroItemView heroItemViewPrototype = null!;
    private CanvasGroup canvasGroup = null!;
    private AdvancedButton addCapacityAdvancedButton = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo upgradeButtonInfo = null!;
    private ButtonInfo availableMercenariesButtonInfo = null!;
    private ButtonInfo filterButtonInfo = null!;
    private ITavernViewModel tavernViewModel = null!;
    private IHeroesContainer heroesContainer = null!;
    private bool isOrderOutdated;

    /// <summary>The funnel's while the list is narrowed.</summary>
    public Color FilterUsedColor { get; set; }

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ITavernViewModel viewModel, IHeroesContainer heroes)
    {
        base.Initialize(viewModel);
        (tavernViewModel, heroesContainer) = (viewModel, heroes);
        BindText(titleText, "bar_label_main");
        BindText(noHeroesLabelText, "no_heroes_hired");
        BindLocalized(() => levelLabel.Text = Helper.GetBuildingLevelText(viewModel.Level.Value, Localization), viewModel.Level);
        BindLocalized(ShowCapacity, viewModel.CapacityLabel);

        BindButton(backButtonInfo, "back", viewModel.Leave);
        BindButton(filterButtonInfo, "bar_filter", viewModel.ShowFiltersDialog);
        BindButton(availableMercenariesButtonInfo, "hire", viewModel.ShowAvailableMercenaries);
        addCapacityAdvancedButton.Setup(viewModel.PurchaseTavernCapacity, SoundManager);
        upgradeButtonInfo.Setup(viewModel.ShowUpgradeDialog, SoundManager);
        BindLocalized(ShowUpgradeButton, viewModel.IsMaxLevel);
        Bind(viewModel.FilterUsed, isUsed => filterFunnelIcon.Color = isUsed ? FilterUsedColor : Color.White);

        BindToAddItem(viewModel.HeroesWithActivity, waiting.Add);
        BindToRemoveItem(viewModel.HeroesWithActivity, Remove);
        Bind(heroes.TotalHeroesCount, count => quietTavern.SetActive(count < 1));

        void ShowCapacity() =>
            capacityLabel.Text = $"{Localization.GetText("bar_label_capacity")}: {viewModel.CapacityLabel.Value.Color(Color.White)}";
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        canvasGroup.Interactable = value;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (waiting.Count > 0) ShowStrongestOfWaiting();
        if (isOrderOutdated) UpdateHeroesOrder();
    }

    private void ShowUpgradeButton()
    {
        bool isMaxLevel = tavernViewModel.IsMaxLevel.Value;
        upgradeButtonInfo.Interactable = !isMaxLevel;
        upgradeButtonInfo.SetText(Localization.GetText(isMaxLevel ? "general_maxlvl" : "bar_upgrade_button"));
    }

    private void ShowStrongestOfWaiting()
    {
        foreach (IHeroWithActivity entry in waiting.OrderByDescending(entry => entry.Hero.Power.Value).Take(NewRowsPerFrame).ToArray())
        {
            waiting.Remove(entry);
            if (!pool.TryPop(out BarHeroItemView? row)) row = heroItemViewPrototype.Clone();
            row.Owner.SetActive(true);
            row.Initialize(tavernViewModel, onPowerChanged: () => isOrderOutdated = true);
            row.SetupHero(entry);
            barHeroItemViews.Add(row);
        }
    }

    private void Remove(IHeroWithActivity entry)
    {
        if (waiting.Remove(entry) || barHeroItemViews.Find(row => row.CurrentHero.Id == entry.Hero.Id) is not { } gone) return;

        gone.Release();
        barHeroItemViews.Remove(gone);
        pool.Push(gone);
    }

    private void UpdateHeroesOrder()
    {
        isOrderOutdated = false;
        foreach (BarHeroItemView row in barHeroItemViews.OrderByDescending(row => row.CurrentHero.Power.Value)) row.Transform.MoveLast();
        heroesContainer.SendHeroesPowerAnalitycs();
    }
}
