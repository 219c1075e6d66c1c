using System.Globalization;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using ISkillEffectInstance = Brassfold.Cinderlot.Model.Shared.Battle.ISkillEffectInstance;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface ICharInfoViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IFighterModel?> CurrentCreature { get; }

    /// <summary>Whether the creature is a hero, either of the player or of an opponent in the arena.</summary>
    bool IsHero { get; }

    IReadOnlyModelItem<string?> NameLabel { get; }
    IReadOnlyModelItem<string?> HealthLabel { get; }
    IReadOnlyModelItem<int> DodgeLabel { get; }
    IReadOnlyModelItem<float> HealthLevel { get; }
    IReadOnlyModelItem<float> DodgeLevel { get; }

    /// <summary>The icon paths of the creature's skills.</summary>
    IReadOnlyModelItem<IReadOnlyList<string>?> CurrentHeroSkillsInfo { get; }

    IReadOnlyModelItemList<ISkillEffectInstance> SkillEffectInstances { get; }
    IReadOnlyModelItem<decimal> SlowResistance { get; }
    IReadOnlyModelItem<decimal> ConsecutiveHealDebuff { get; }
    IReadOnlyModelItem<bool> SkillInfoIsActive { get; }

    /// <summary>The index of the selected skill, or -1 while the list of effects is visible.</summary>
    IReadOnlyModelItem<int> CurrentSkillIndex { get; }

    void HideCharInfoWindow();

    void ShowSkillInfo(int index);

    void ShowCreatureApplyedSkillEffcts();
}

/// <summary>View-model of the window with details of a creature. It shows the values from the moment when the window opened.</summary>
public sealed class CharInfoViewModel : NestedStateMachineViewModel<ICharInfoInBattleState>, ICharInfoViewModel
{
    private const int EffectsPage = -1;

    private readonly ICharInfoWindowModel window;
    private readonly INestedStateMachine windows;
    private readonly ModelItem<string?> nameLabel = new(null);
    private readonly ModelItem<string?> healthLabel = new(null);
    private readonly ModelItem<int> dodgeLabel = new(0);
    private readonly ModelItem<float> healthLevel = new(0);
    private readonly ModelItem<float> dodgeLevel = new(0);
    private readonly ModelItem<IReadOnlyList<string>?> skillIcons = new(null);
    private readonly ModelItemList<ISkillEffectInstance> effects = [];
    private readonly ModelItem<decimal> slowResistance = new(0);
    private readonly ModelItem<decimal> consecutiveHealDebuff = new(0);
    private readonly ModelItemWithoutCheck<int> currentSkillIndex = new(0);

    public CharInfoViewModel(ICharInfoWindowModel window, INestedStateMachine windows) : base(windows)
    {
        this.window = window;
        this.windows = windows;
        Bind(window.CurrentCreature, OnCurrentCreatureChanged, invokeOnStart: false);
    }

    public IReadOnlyModelItem<IFighterModel?> CurrentCreature => window.CurrentCreature;
    public bool IsHero => CurrentCreature.Value is not IFightEnemyCreatureModel { IsHero: false };
    public IReadOnlyModelItem<string?> NameLabel => nameLabel;
    public IReadOnlyModelItem<string?> HealthLabel => healthLabel;
    public IReadOnlyModelItem<int> DodgeLabel => dodgeLabel;
    public IReadOnlyModelItem<float> HealthLevel => healthLevel;
    public IReadOnlyModelItem<float> DodgeLevel => dodgeLevel;
    public IReadOnlyModelItem<IReadOnlyList<string>?> CurrentHeroSkillsInfo => skillIcons;
    public IReadOnlyModelItemList<ISkillEffectInstance> SkillEffectInstances => effects;
    public IReadOnlyModelItem<decimal> SlowResistance => slowResistance;
    public IReadOnlyModelItem<decimal> ConsecutiveHealDebuff => consecutiveHealDebuff;
    public IReadOnlyModelItem<bool> SkillInfoIsActive => window.SkillInfoIsActive;
    public IReadOnlyModelItem<int> CurrentSkillIndex => currentSkillIndex;

    /// <summary>Closes the window, unless a tutorial prevents this.</summary>
    public void HideCharInfoWindow() => windows.Event(ClosableState.CloseButton, requireTransition: false);

    public void ShowSkillInfo(int index)
    {
        currentSkillIndex.Set(index);
        window.SetCurrentCreatureSkillInfo(index);
        window.SkillInfoIsActiveValue = true;
    }

    public void ShowCreatureApplyedSkillEffcts()
    {
        currentSkillIndex.Set(EffectsPage);
        window.SkillInfoIsActiveValue = false;
    }

    private void OnCurrentCreatureChanged(IFighterModel? creature)
    {
        if (creature is null) return;

        nameLabel.Set(creature.CreatureModel.Name);
        healthLabel.Set(Math.Ceiling(creature.Health.HealthValue.Value).ToString(CultureInfo.InvariantCulture));
        healthLevel.Set(creature.Health.Percentage);

        decimal rating = creature.CreatureStatsSum.EvasionRating.Value.Value;
        decimal evasion = rating - creature.DodgeReduce;
        dodgeLabel.Set((int)Math.Ceiling(evasion));
        dodgeLevel.Set(evasion > 0 ? (float)(evasion / rating) : 0);

        skillIcons.Set([.. creature.CreatureModel.Skills.Value.Select(skill => skill.IconPath)]);
        effects.Set([.. creature.LastingSkillsEffects]);
        slowResistance.Set(creature.SlowResistance.Value);
        consecutiveHealDebuff.Set(creature.ConsecutiveHealDebuff.Value);
        currentSkillIndex.Set(EffectsPage);
    }
}
