using Brassfold.Cinderlot.ViewModel.Tavern;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The window about a hero, with equipment, skills, stats and the next upgrade.</summary>
public sealed class HeroInfoView : DefaultAnimatedView
{
    private const float CelebrationTime = 0.8f;

    private Image[] land = [];
    private FigureRenderer image = null!;
    private Image levelUpRays = null!;
    private ParticleSystem levelUpParticles = null!;
    private TextLabel textRank = null!;
    private TextLabel textLvl = null!;
    private TextLabel experienceLabel = null!;
    private TextLabel textName = null!;
    private TextLabel textLine = null!;
    private TextLabel iconClass = null!;
    private TextLabel textClass = null!;
    private TextLabel masterLevelStars = null!;
    private TextLabel textHealth = null!;
    private TextLabel powerLabel = null!;
    private ValueChangeView powerValueChangeView = null!;
    private ValueChangeView healthValueChangeView = null!;
    private SkillInfoOnBarHero[] skillButtons = [];
    private StatsPanelItem[] statPanels = [];
    private AdvancedButton toHeroStats = null!;
    private AdvancedButton previousHero = null!;
    private AdvancedButton nextHero = null!;
    private HeroEquipmentCell[] heroEquipmentCells = [];
    private HeroEquipmentCell[] heroTalismanCells = [];
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo tacticsButtonInfo = null!;
    private ButtonInfo upgradeButtonInfo = null!;
    private SceneObject upgradePrice = null!;
    private PriceItemView upgradePriceText = null!;
    private IHeroInfoViewModel viewModel = null!;
    private ITavernViewModel tavern = null!;

    public ButtonInfo UpgradeButtonInfo => upgradeButtonInfo;

    public IReadOnlyList<SkillInfoOnBarHero> Skills => skillButtons;

    public IReadOnlyList<HeroEquipmentCell> TalismanCells => heroTalismanCells;

    protected override bool AnimateWithScale => false;

    private IEnumerable<ValueChangeView> Changes =>
        [powerValueChangeView, healthValueChangeView, .. statPanels.Select(panel => panel.ValueChangeView)];

    [Inject]
    public void Initialize(IHeroInfoViewModel viewModel, ITavernViewModel tavern, ICommonToastSender toasts)
    {
        this.viewModel = viewModel;
        this.tavern = tavern;
        base.Initialize(viewModel);
        BindLabels();
        BindSlots();
        BindButtons(toasts);

        // Load the large images as soon as the list of heroes opens, so that they are ready when the player selects a hero.
        // Not cached, because cached changes wait until this window is visible.
        Bind(tavern.IsActive, isOpen =>
        {
            if (isOpen) Stage.Resources.PrepareAsync(land.Select(layer => layer.Sprite!.Name));
        }, cached: false);

        powerValueChangeView.Startup(viewModel.HeroPowerChange);
        healthValueChangeView.Startup(viewModel.HealthChange);
        Bind(viewModel.ApperanceKey, key => image.Figure = Stage.Resources.Load<Figure>("figures/" + key));
        BindToChangeCollection(viewModel.HeroStatViewModels, ShowStats);
        BindToChangeCollection(viewModel.CurrentHeroSkillsInfo, _ => ShowSkills());

        viewModel.OnLevelUpgraded += Celebrate;
        OnUnbind(() => viewModel.OnLevelUpgraded -= Celebrate);
    }

    protected override void SetActive(bool value)
    {
        // Hide the displayed changes of the stats when the window closes, and again when it opens. In between, a late response may have
        // changed the stats of the previous hero.
        StopChanges();
        previousHero.ObjectActive(tavern.HasNeighbour());
        nextHero.ObjectActive(tavern.HasNeighbour());
        base.SetActive(value);
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        foreach (ValueChangeView change in Changes) change.IsHeld = !value;
    }

    private void BindLabels()
    {
        Follow(textRank, viewModel.RankLabel);
        Follow(textLvl, viewModel.LevelLabel);
        Follow(experienceLabel, viewModel.FormattedExperienceCount);
        BindLocalized(() => textName.Text = HeroNames.Show(viewModel.NameLabel.Value, Localization), viewModel.NameLabel);
        BindLocalized(() => textLine.Text = HeroNames.GetLine(viewModel.ApperanceKey.Value, Localization), viewModel.ApperanceKey);
        Follow(iconClass, viewModel.RoleIconFromString);
        Follow(textClass, viewModel.ClassLabel);
        Follow(masterLevelStars, viewModel.MasterLevelStars);
        Follow(textHealth, viewModel.HealthLabel);
        Follow(powerLabel, viewModel.HeroPowerLabel);

        void Follow(TextLabel label, IReadOnlyModelItem<string> text) => Bind(text, value => label.Text = value);
    }

    private void BindSlots()
    {
        foreach ((HeroEquipmentCell cell, IHeroEquipmentCellViewModel slot) in heroEquipmentCells.Zip(viewModel.EquipmentCells))
            cell.Initialize(slot);
        foreach ((HeroEquipmentCell cell, IHeroEquipmentCellViewModel slot) in heroTalismanCells.Zip(viewModel.TalismanCells))
            cell.Initialize(slot);

        // Update the empty slots when the warehouse has changed. For example, the upgrade of a talisman may have consumed the last item
        // that fits into them.
        BindWithoutArgument(
            tavern.OnChangeInventory,
            () => Array.ForEach([.. heroEquipmentCells, .. heroTalismanCells], cell => cell.ShowChoice()),
            invokeOnStart: false);
        Bind(viewModel.TalismanCount, count =>
        {
            for (int i = 0; i < heroTalismanCells.Length; i++) heroTalismanCells[i].Owner.SetActive(i < count);
        });
    }

    private void BindButtons(ICommonToastSender toasts)
    {
        BindButton(backButtonInfo, "back", viewModel.Leave);
        toHeroStats.Setup(viewModel.OpenHeroStatsInfo, SoundManager);
        previousHero.Setup(() => ShowNextHero(-1), SoundManager);
        nextHero.Setup(() => ShowNextHero(1), SoundManager);

        BindButton(tacticsButtonInfo, "tactic", viewModel.ShowTactics, () => toasts.Send("bar_charinfo_text_needstar"));
        Bind(viewModel.MasterLevel, level => tacticsButtonInfo.Interactable = level > 1);

        // Do not play the default sounds, because the view-model plays the sounds of this button.
        upgradeButtonInfo.Setup(viewModel.UpgradeHeroSucess, viewModel.UpgradeHeroFailed, SoundManager, new EmptyButtonStateSounds());
        upgradePriceText.Initialize(viewModel.UpgradeHeroPriceViewModel);
        Bind(viewModel.UpgradeButtonViewModel.IsInteractive, upgradeButtonInfo.SetInteractable);
        BindLocalized(ShowNextStep, viewModel.MasterLevelUpgradeRequired, viewModel.IsMaxLevel);
    }

    private void ShowNextHero(int step)
    {
        StopChanges();
        tavern.ShowNeighbour(step);
        image.Get<Animator>()!.Play(step > 0 ? "next" : "previous");
    }

    private void StopChanges()
    {
        foreach (ValueChangeView change in Changes) change.EmergencyDisplayStop();
    }

    private void ShowNextStep()
    {
        (string key, bool isLevel) = viewModel switch
        {
            { MasterLevelUpgradeRequired.Value: true } => ("promote", false),
            { IsMaxLevel.Value: true } => ("max_hero_level", false),
            _ => ("hero_train", true),
        };
        upgradeButtonInfo.SetText(Localization.GetText(key));
        upgradePrice.SetActive(isLevel);
        upgradeButtonInfo.Label.FontSize = isLevel ? 38 : 42;
    }

    private void ShowSkills() =>
        SkillInfoOnBarHero.Show(skillButtons, viewModel.CurrentHero.Value?.Skills.Value ?? [], viewModel.ShowSkillInfo);

    private void ShowStats(IReadOnlyList<IHeroStatViewModel> stats)
    {
        for (int i = 0; i < stats.Count; i++) statPanels[i].Startup(stats[i]);
    }

    private void Celebrate()
    {
        levelUpParticles.Play();
        Path = new ContinuesPath().Add(CelebrationTime, progress => levelUpRays.Color = levelUpRays.Color.WithAlpha(1 - progress));
    }
}
