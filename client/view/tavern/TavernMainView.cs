using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The main screen of the tavern. It lists all heroes that match the filter. Entering the tavern sorts them by power.</summary>
public sealed class TavernMainView : DefaultAnimatedView
{
    private readonly Stack<BarHeroItemView> pool = [];

    private TextLabel titleText = null!;
    private BuildingLevelView level = null!;
    private TextLabel capacityLabel = null!;
    private TextLabel noHeroesLabelText = null!;
    private SceneObject quietTavern = null!;
    private Image filterFunnelIcon = null!;
    private BarHeroItemView heroItemViewPrototype = null!;
    private CanvasGroup canvasGroup = null!;
    private AdvancedButton addCapacityAdvancedButton = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo upgradeButtonInfo = null!;
    private SceneObject upgradeIcon = null!;
    private ButtonInfo availableMercenariesButtonInfo = null!;
    private ButtonInfo filterButtonInfo = null!;
    private ITavernViewModel tavernViewModel = null!;
    private RankedRows<IHeroWithActivity, BarHeroItemView> barHeroItemViews = null!;

    /// <summary>The colour of the filter icon while a filter is active.</summary>
    public Color FilterUsedColor { get; set; }

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ITavernViewModel viewModel, IHeroesContainer heroes)
    {
        base.Initialize(viewModel);
        tavernViewModel = viewModel;
        BindText(titleText, "bar_label_main");
        BindText(noHeroesLabelText, "no_heroes_hired");
        level.Follow(viewModel.Level);
        BindLocalized(ShowCapacity, viewModel.CapacityLabel);

        BindButton(backButtonInfo, "back", viewModel.Leave);
        BindButton(filterButtonInfo, "bar_filter", viewModel.ShowFiltersDialog);
        BindButton(availableMercenariesButtonInfo, "hire", viewModel.ShowAvailableMercenaries);
        addCapacityAdvancedButton.Setup(viewModel.PurchaseTavernCapacity, SoundManager);
        upgradeButtonInfo.Setup(viewModel.ShowUpgradeDialog, SoundManager);
        BindLocalized(ShowUpgradeButton, viewModel.IsMaxLevel);
        Bind(viewModel.FilterUsed, isUsed => filterFunnelIcon.Color = isUsed ? FilterUsedColor : Color.White);

        // Load the portraits while the player is still looking at the town.
        Stage.Resources.PrepareAsync(heroes.AllHeroes.Select(hero => hero.LichIconPath));
        ListHeroes(onPowerChanged: heroes.SendHeroesPowerAnalitycs);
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
        barHeroItemViews.Update();
    }

    private void ListHeroes(Action onPowerChanged)
    {
        barHeroItemViews = new(entry => entry.Hero.Power.Value, ShowHero, ReturnToPool);
        tavernViewModel.Rows = () => barHeroItemViews.SortedRows.Select(row => row.CurrentHero);
        OnUnbind(() => tavernViewModel.Rows = () => []);
        tavernViewModel.OnEntered += barHeroItemViews.Reorder;
        OnUnbind(() => tavernViewModel.OnEntered -= barHeroItemViews.Reorder);
        BindItems(tavernViewModel.HeroesWithActivity, barHeroItemViews.Add, barHeroItemViews.Remove);

        BarHeroItemView ShowHero(IHeroWithActivity entry)
        {
            if (!pool.TryPop(out BarHeroItemView? row)) row = heroItemViewPrototype.Clone();
            row.Owner.SetActive(true);
            row.Initialize(tavernViewModel, onPowerChanged);
            row.SetupHero(entry);
            return row;
        }

        void ReturnToPool(BarHeroItemView row)
        {
            row.Release();
            pool.Push(row);
        }
    }

    private void ShowUpgradeButton()
    {
        bool isMaxLevel = tavernViewModel.IsMaxLevel.Value;
        upgradeButtonInfo.Interactable = !isMaxLevel;
        upgradeIcon.SetActive(!isMaxLevel);
        upgradeButtonInfo.SetText(Localization.GetText(isMaxLevel ? "general_maxlvl" : "bar_upgrade_button"));
    }
}
