using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The window that shows the effects on a creature and its skills during a battle.</summary>
public sealed class CharInfoView : DefaultAnimatedView
{
    private readonly List<InfoButton> skillButtons = [];
    private readonly List<SkillInfoRow> rows = [];

    private TextLabel textName = null!;
    private TextLabel textHealth = null!;
    private TextLabel textDodge = null!;
    private TextLabel skillsPanelPlaceHolder = null!;
    private TextLabel effectsPlaceHolder = null!;
    private Image healthLevel = null!;
    private Image dodgeLevel = null!;
    private Image rarityLight = null!;
    private Image rarityFrame = null!;
    private InfoButton creatureInfoButton = null!;
    private InfoButton skillButtonPrototype = null!;
    private SkillInfoRow skillInfoRowPrototype = null!;
    private SceneObject skillEffectsPanel = null!;
    private SceneObject skillInfoPanel = null!;
    private RectTransform tabs = null!;
    private AdvancedButton backButton = null!;
    private ICharInfoViewModel viewModel = null!;
    private IBattleViewModel battle = null!;
    private ISkillPopupViewModel popup = null!;

    public bool IsOpen => viewModel.IsActive.Value;

    public RectTransform Tabs => tabs;

    /// <summary>One tab for each skill.</summary>
    public IReadOnlyList<InfoButton> SkillButtons => skillButtons;

    [Inject]
    public void Initialize(ICharInfoViewModel viewModel, IBattleViewModel battle, ISkillPopupViewModel popup)
    {
        base.Initialize(viewModel);
        this.viewModel = viewModel;
        this.battle = battle;
        this.popup = popup;
        backButton.Setup(viewModel.HideCharInfoWindow, SoundManager);
        BindWithoutArgument(viewModel.CurrentCreature, ShowCreature, invokeOnStart: false);
        BindWithoutArgument(viewModel.CurrentSkillIndex, ShowPage, invokeOnStart: false);
        BindWithoutArgument(viewModel.SkillInfoIsActive, ShowPage);
    }

    private void ShowCreature()
    {
        if (viewModel.CurrentCreature.Value is not { } creature) return;

        string name = viewModel.NameLabel.Value ?? "";
        textName.Text = viewModel.IsHero ? HeroNames.Show(name, Localization) : Localization.GetText(name);
        textHealth.Text = viewModel.HealthLabel.Value;
        healthLevel.FillAmount = viewModel.HealthLevel.Value;

        // Show the value with its sign, because a negative value increases the enemies' chance to hit.
        textDodge.Text = $"{viewModel.DodgeLabel.Value}";
        dodgeLevel.FillAmount = viewModel.DodgeLevel.Value;
        textDodge.Color = viewModel.DodgeLabel.Value < 0 ? Stage.Resources.Content.Styles.Color("badText") : Color.White;

        RarityEnum rarity = creature is IFightHeroCreatureModel ? creature.CreatureModel.Rarity : RarityEnum.Common;
        rarityLight.Sprite = Helper.GetCardLightSprite(rarity);
        rarityFrame.Sprite = Helper.GetCardFrameSprite(rarity);
        creatureInfoButton.Setup(
            Helper.GetSprite("bust/" + creature.CreatureModel.AppearanceKey), viewModel.ShowCreatureApplyedSkillEffcts);
        ShowSkills(viewModel.CurrentHeroSkillsInfo.Value ?? [], creature.CreatureModel.Skills.Value);
        ShowEffects();
        ShowPage();
    }

    private void ShowSkills(IReadOnlyList<string> icons, IReadOnlyList<Skill> skills)
    {
        skillButtons.DestroyAll();
        for (int i = 0; i < icons.Count; i++)
        {
            int index = i;
            InfoButton tab = skillButtonPrototype.Clone();
            tab.Setup(Helper.GetSprite(icons[i]), () => viewModel.ShowSkillInfo(index));
            tab.Get<LocalizedTooltip>()!.Key = Helper.GetItemNameKey(skills[i].Key);
            skillButtons.Add(tab);
        }

        skillsPanelPlaceHolder.Owner.SetActive(icons.Count == 0);
    }

    private void ShowEffects()
    {
        rows.DestroyAll();
        foreach (ISkillEffectInstance effect in viewModel.SkillEffectInstances)
        {
            // A ward lasts until it has blocked an effect.
            int? turns = EffectTraits.Of(effect.EffectType).CountsHits ? null : effect.MaxNumberIterations - effect.IterationCount;
            AddRow(effect.EffectType, effect.DamageType, effect.SkillEffectValue, turns);
        }

        if (viewModel.SlowResistance.Value is not 0 and var slow) AddRow(EffectTypeEnum.Buff, StatType.StunResist, slow, turns: 1);
        if (viewModel.ConsecutiveHealDebuff.Value is not 0 and var heal) AddRow(EffectTypeEnum.Debuff, StatType.Heal, heal, turns: 1);
        if (battle.CurrentEnrage.Value is { EffectType: RageEffectType.HealReduction, Value: not 0 } enrage)
            AddRow(EffectTypeEnum.Debuff, StatType.Heal, enrage.Value, turns: null);
        effectsPlaceHolder.Owner.SetActive(rows.Count == 0);
    }

    private void AddRow(EffectTypeEnum effectType, StatType statType, decimal value, int? turns)
    {
        SkillInfoRow row = skillInfoRowPrototype.Clone();
        row.StartUp(effectType, statType, value, turns, popup.RowClick);
        rows.Add(row);
    }

    private void ShowPage()
    {
        bool showsSkill = viewModel.SkillInfoIsActive.Value;
        skillEffectsPanel.SetActive(!showsSkill);
        skillInfoPanel.SetActive(showsSkill);
        creatureInfoButton.Highlight(!showsSkill);
        for (int i = 0; i < skillButtons.Count; i++) skillButtons[i].Highlight(showsSkill && i == viewModel.CurrentSkillIndex.Value);
    }
}
