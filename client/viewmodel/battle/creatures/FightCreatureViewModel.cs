/*
 * Adapts one fighter of the battle model for display and times the moment when its attack lands.
 * Many properties read through to the model, while the values that need converting or combining
 * are kept here and filled by the constructor's bindings. A non-empty animation trigger starts a
 * wait. Tick, which the squad calls, ends the wait by calling EndOfApplyAttack, and Disconnect or
 * disposal cancels it.
 */
using System.Numerics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using ISkillEffectInstance = Brassfold.Cinderlot.Model.Shared.Battle.ISkillEffectInstance;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>
/// View-model of a creature for the duration of one battle. It notifies the battle when an attack has reached its targets.
/// </summary>
public abstract class FightCreatureViewModel : BaseBindable, IFightCreatureViewModel
{
    private readonly IFighterModel creature;
    private readonly FrameClock clock;
    private readonly ModelItem<IHealthChangeInfoViewModel?> deltaHealth = new(null);
    private readonly ModelItem<bool> isCreatureActive = new(false);
    private readonly ModelItem<bool> isAutoControllInteractable = new(true);
    private readonly ModelItemWithoutCheck<string?> animationTrigger = new(null);
    private readonly ModelItemList<IFxPositionVewModel> fxPositions = [];
    /// <summary>
    /// Clock time after which the attack counts as landed, or null while no attack is pending.
    /// </summary>
    private double? attackShownAt;

    protected FightCreatureViewModel(IFighterModel creature, IBattleModel battle, FrameClock clock)
    {
        this.creature = creature;
        this.clock = clock;
        Bind(creature.Health.DeltaHealth, change => deltaHealth.Set(HealthChangeInfoViewModel.Of(change)));
        Bind(creature.IsConfused, confused => isAutoControllInteractable.Set(!confused));
        Bind(battle.CurrentActiveCreature, active => isCreatureActive.Set(active == creature));
        Bind(creature.AnimationTrigger, trigger =>
        {
            if (string.IsNullOrEmpty(trigger)) return;

            attackShownAt = clock.Now + battle.AttackDelay;
            // The selected skill is read at the moment the trigger changes. If no skill is
            // selected, the pattern does not match and the model's trigger is passed on unchanged.
            animationTrigger.Set(battle.SelectedSkill.Value is { TargetsAlly: true } ? "raise" : trigger);
        });
        // Releases run in the order they were added, so the wait is cleared after the trigger
        // binding is gone and that binding cannot start it again.
        OnUnbind(Disconnect);
    }

    public event Action MissedDamage
    {
        add => creature.MissedDamage += value;
        remove => creature.MissedDamage -= value;
    }

    public event Action CriticalDamage
    {
        add => creature.CriticalDamage += value;
        remove => creature.CriticalDamage -= value;
    }

    public event Action Twitch
    {
        add => creature.Twitch += value;
        remove => creature.Twitch -= value;
    }

    public event Action Targeted
    {
        add => creature.Targeted += value;
        remove => creature.Targeted -= value;
    }

    public abstract bool IsHero { get; }
    public ICreature CreatureModel => creature.CreatureModel;
    public string Name => CreatureModel.Name;
    public string AppearanceKey => CreatureModel.AppearanceKey;
    public RarityEnum Rarity => CreatureModel.Rarity;
    public CharacterRoleEnum Role => CreatureModel.Role.Value;
    public IFightCreatureHealth Health => creature.Health;
    public IReadOnlyModelItem<decimal> CurrentHealth => Health.HealthValue;
    public decimal MaxHealth => Health.MaxHealthValue;
    public IReadOnlyModelItem<IHealthChangeInfoViewModel?> DeltaHealth => deltaHealth;
    public IReadOnlyModelItem<decimal> ExtraDeltaActionPoints => creature.ExtraDeltaActionPoints;
    public IReadOnlyModelItem<bool> Alive => creature.IsAlive;
    public IReadOnlyModelItem<bool> MarkAsTarget => creature.MarkAsTarget;
    public IReadOnlyModelItem<bool> IsCreautreActive => isCreatureActive;
    public IReadOnlyModelItemList<ISkillEffectInstance> LastingSkillsEffects => creature.LastingSkillsEffects;
    public IReadOnlyModelItem<IEffectTriggerInfo?> ParticlesTrigger => creature.ParticlesTrigger;
    public IReadOnlyModelItem<string?> AnimationTrigger => animationTrigger;
    public IReadOnlyModelItem<decimal> SlowResistance => creature.SlowResistance;
    public IReadOnlyModelItem<decimal> ConsecutiveHealDebuff => creature.ConsecutiveHealDebuff;
    public IReadOnlyModelItem<bool> IsAutoControll => creature.IsAutoControl;
    public IReadOnlyModelItem<bool> IsAutoControllInteractable => isAutoControllInteractable;
    public IReadOnlyModelItem<bool> IsConfused => creature.IsConfused;
    public IReadOnlyModelItemList<IFxPositionVewModel> FxPositions => fxPositions;

    /// <summary>
    /// HeroViewModel forwards the flag to the hero and the battle, while MonsterViewModel throws
    /// InvalidOperationException, so call this only for the player's heroes.
    /// </summary>
    public abstract void SetAutoBattle(bool flag);

    public void ClickOnCharacter() => creature.ClickOnCharacter();

    public void SetFxPosition(CharacterFxPositionEnum type, Vector3 position)
    {
        if (fxPositions.FirstOrDefault(known => known.PositionType == type) is { } old) fxPositions.Remove(old);
        fxPositions.Add(new FxPositionVewModel(type, position));
    }

    public void Tick()
    {
        // Comparing null gives false, so this returns when nothing is pending. For an attack
        // triggered at 10 with a delay of 0.5, the wait ends on the first tick later than 10.5,
        // not at 10.5 itself.
        if (!(attackShownAt < clock.Now)) return;

        // Cleared before the call, so that the battle is told once per wait, and a trigger raised
        // during the call can start a new wait that is not overwritten.
        attackShownAt = null;
        creature.EndOfApplyAttack();
    }

    /// <summary>Stops waiting until the current attack reaches its targets, so that the battle is not notified.</summary>
    public void Disconnect() => attackShownAt = null;
}
