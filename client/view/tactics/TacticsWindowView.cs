using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The window in which the player defines how a hero fights automatically.</summary>
public sealed class TacticsWindowView : DefaultAnimatedView
{
    private Image heroIcon = null!;
    private Image rarityLight = null!;
    private Image rarityFrame = null!;
    private TextLabel rarityLetter = null!;
    private TextLabel heroName = null!;
    private TextLabel heroClass = null!;
    private TextLabel heroLevel = null!;
    private InputField tacticName = null!;
    private TextLabel tacticHint = null!;
    private TacticNodesView nodes = null!;
    private RectTransform changeResetTacticButtonsHolder = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ButtonInfo resetButtonInfo = null!;
    private ButtonInfo changeTacticButtonInfo = null!;

    [SetByCode]
    private ITacticsWindowViewModel? tactics;

    public TacticNodesView Nodes => nodes;

    public RectTransform InputFieldRectTransform => tacticName.RectTransform;

    public RectTransform ChangeResetTacticButtonsHolder => changeResetTacticButtonsHolder;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ITacticsWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        tactics = viewModel;
        BindButton(closeButtonInfo, "back", viewModel.Close);
        BindButton(resetButtonInfo, "bar_charinfo_tactics_reset_to_default", viewModel.ResetToDefault);
        BindButton(changeTacticButtonInfo, "bar_charinfo_tactics_goto_change_tactic", viewModel.OpenSelectTacticWindow);
        Bind(viewModel.CurrentHero, ShowPortrait);
        BindLocalized(() => ShowClass(viewModel.CurrentHero.Value), viewModel.CurrentHero);

        nodes.Initialize(viewModel);
        BindText(tacticHint, "bar_charinfo_tactics_unnamed");
        Bind(viewModel.CurrentTactic, tactic => tacticName.SetSilently(TacticNames.GetCustomName(tactic?.Name.Value)));
        tacticName.OnValueChanged.Add(viewModel.ChangeTacticName);
    }

    /// <summary>Updates the hero's level, which may have increased since the window was last open.</summary>
    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        ShowClass(tactics?.CurrentHero.Value);
    }

    private void ShowPortrait(IHeroViewModel? hero)
    {
        if (hero is null) return;

        heroIcon.Sprite = Helper.GetSprite(hero.LichIconPath);
        rarityLight.Sprite = Helper.GetCardLightSprite(hero.Rarity);
        rarityFrame.Sprite = Helper.GetCardFrameSprite(hero.Rarity);
        rarityLetter.Text = Helper.GetBigLetterOfRarity(hero.Rarity);
    }

    private void ShowClass(IHeroViewModel? hero)
    {
        if (hero is null) return;

        heroName.Text = HeroNames.Show(hero.Name, Localization);
        heroClass.Text = Helper.GetRoleClassNameIcon(hero.Role.Value, hero.ClassNameLocaleKey, Localization);
        heroLevel.Text = $"{Localization.GetText("lvl")} {$"{hero.LevelWithoutMasterLevelClasses.Value}".Color(Color.White)}";
    }
}
