using System.Numerics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using ISkillEffectInstance = Brassfold.Cinderlot.Model.Shared.Battle.ISkillEffectInstance;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>View-model of a creature in a battle, with its health, its active effects and the animation to play.</summary>
public interface IFightCreatureViewModel : INameViewModel, IHealthViewModel, IRarityViewModel
{
    event Action MissedDamage;
    event Action CriticalDamage;
    event Action Twitch;
    event Action Targeted;

    ICreature CreatureModel { get; }
    IFightCreatureHealth Health { get; }
    IReadOnlyModelItem<IHealthChangeInfoViewModel?> DeltaHealth { get; }

    /// <summary>The action points that the last slowing effect removed, as a negative number.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<decimal> ExtraDeltaActionPoints { get; }

    IReadOnlyModelItem<bool> Alive { get; }
    IReadOnlyModelItem<bool> MarkAsTarget { get; }
    IReadOnlyModelItem<bool> IsCreautreActive { get; }
    IReadOnlyModelItemList<ISkillEffectInstance> LastingSkillsEffects { get; }
    IReadOnlyModelItem<IEffectTriggerInfo?> ParticlesTrigger { get; }

    /// <summary>The animation to play: "attack", or "raise" if the skill does not target enemies.</summary>
    IReadOnlyModelItem<string?> AnimationTrigger { get; }

    IReadOnlyModelItem<decimal> SlowResistance { get; }
    IReadOnlyModelItem<decimal> ConsecutiveHealDebuff { get; }
    IReadOnlyModelItem<bool> IsAutoControll { get; }
    IReadOnlyModelItem<bool> IsAutoControllInteractable { get; }
    IReadOnlyModelItem<bool> IsConfused { get; }

    /// <summary>The positions where effects are drawn on the creature, at most one of each type.</summary>
    IReadOnlyModelItemList<IFxPositionVewModel> FxPositions { get; }

    void SetFxPosition(CharacterFxPositionEnum type, Vector3 position);

    void ClickOnCharacter();

    void SetAutoBattle(bool flag);
}

public interface IHeroViewModel : IFightCreatureViewModel, HeroCard.IHeroViewModel;

public interface IMonsterViewModel : IFightCreatureViewModel
{
    bool IsBoss { get; }
    string AppearanceKey { get; }
}
