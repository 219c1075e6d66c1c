using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Stats;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>One creature in the battle on screen: what the rules know of it, in a form that views can follow.</summary>
public interface IFightCreatureModel<out T> : Shared.Battle.IFightCreatureModel<T>, IDisposable
    where T : ICreature
{
    event Action? CriticalDamage;

    /// <summary>Raised before a blow takes health, also when it turns out to take none.</summary>
    event Action? Twitch;

    event Action? MissedDamage;
    event Action? Targeted;

    /// <summary>The creature was tapped while marked.</summary>
    event Action<IFighterModel>? SetCreatureAsTargetInvoke;

    /// <summary>The creature was tapped while not marked.</summary>
    event Action<IFighterModel>? ShowCreatureInfoInvoke;

    event Action? EndOfApplyAttackInvoke;

    new IReadOnlyModelItem<bool> IsAlive { get; }
    new IFightCreatureHealth Health { get; }
    new ICreatureStatsSum CreatureStatsSum { get; }
    new IReadOnlyModelItem<decimal> SlowResistance { get; }
    new IReadOnlyModelItem<decimal> ConsecutiveHealDebuff { get; }
    IReadOnlyModelItem<bool> MarkAsTarget { get; }

    /// <summary>Whether the AI plays the creature: by the player's choice, or because it is confused.</summary>
    IReadOnlyModelItem<bool> IsAutoControl { get; }

    IReadOnlyModelItem<bool> IsConfused { get; }
    IReadOnlyModelItem<string?> AnimationTrigger { get; }
    IReadOnlyModelItem<IEffectTriggerInfo?> ParticlesTrigger { get; }
    IReadOnlyModelItemList<ISkillEffectInstance> LastingSkillsEffects { get; }

    /// <summary>The action points that the last slow took, as a negative number.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyModelItem<decimal> ExtraDeltaActionPoints { get; }

    /// <summary>Set until the strip of portraits has shown the change.</summary>
    bool IsActionPointsChanged { get; set; }

    void ClickOnCharacter();

    void MarkPotentialTarget(bool flag);

    IAIDecision GetAIDecision(IReadOnlyList<IFighterModel> allies, IReadOnlyList<IFighterModel> enemies, IRandom random);

    void ApplyAttackAnimation();

    /// <summary>Tells the battle that the attack has been shown, so that its effects may land.</summary>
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
    /// <summary>Another player's hero rather than a monster.</summary>
    bool IsHero { get; }

    bool IsBoss { get; }
    string AppearanceKey { get; }
    string Name { get; }
}
