using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Stats;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>A creature in the current battle, with observable values for the views.</summary>
public interface IFightCreatureModel<out T> : Shared.Battle.IFightCreatureModel<T>, IDisposable
    where T : ICreature
{
    event Action? CriticalDamage;

    /// <summary>Raised before damage is applied, even if the creature then loses no health.</summary>
    event Action? Twitch;

    event Action? MissedDamage;
    event Action? Targeted;

    /// <summary>Raised when the player clicks the creature while it is marked as a target.</summary>
    event Action<IFighterModel>? SetCreatureAsTargetInvoke;

    /// <summary>Raised when the player clicks the creature while it is not marked as a target.</summary>
    event Action<IFighterModel>? ShowCreatureInfoInvoke;

    event Action? EndOfApplyAttackInvoke;

    new IReadOnlyModelItem<bool> IsAlive { get; }
    new IFightCreatureHealth Health { get; }
    new ICreatureStatsSum CreatureStatsSum { get; }
    new IReadOnlyModelItem<decimal> SlowResistance { get; }
    new IReadOnlyModelItem<decimal> ConsecutiveHealDebuff { get; }
    IReadOnlyModelItem<bool> MarkAsTarget { get; }

    /// <summary>Whether the AI controls the creature: because it is an enemy or confused, or because the player has chosen this.</summary>
    IReadOnlyModelItem<bool> IsAutoControl { get; }

    IReadOnlyModelItem<bool> IsConfused { get; }
    IReadOnlyModelItem<string?> AnimationTrigger { get; }
    IReadOnlyModelItem<IEffectTriggerInfo?> ParticlesTrigger { get; }
    IReadOnlyModelItemList<ISkillEffectInstance> LastingSkillsEffects { get; }

    /// <summary>The action points that the last slowing effect removed, as a negative number.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<decimal> ExtraDeltaActionPoints { get; }

    /// <summary>Whether the creature's action points have changed since the queue of portraits was last updated.</summary>
    bool IsActionPointsChanged { get; set; }

    void ClickOnCharacter();

    void MarkPotentialTarget(bool flag);

    IAIDecision GetAIDecision(IReadOnlyList<IFighterModel> allies, IReadOnlyList<IFighterModel> enemies, IRandom random);

    void ApplyAttackAnimation();

    /// <summary>Notifies the battle that the attack has reached its targets. The effects of the attack are applied only then.</summary>
    void EndOfApplyAttack();
}

public interface IFightHeroCreatureModel : IFightCreatureModel<IHero>
{
    ulong Id { get; }
    string AppearanceKey { get; }
    string Name { get; }

    void SetAutoBattle(bool value);
}

public interface IFightEnemyCreatureModel : IFightCreatureModel<IEnemy>
{
    /// <summary>Whether the enemy is a hero, as in the arena. Otherwise it is a monster.</summary>
    bool IsHero { get; }

    bool IsBoss { get; }
    string AppearanceKey { get; }
    string Name { get; }
}
