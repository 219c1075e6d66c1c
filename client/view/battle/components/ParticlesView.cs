using System.Numerics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Plays the visual effects of skills on a creature.</summary>
public class ParticlesView : FightCreatureViewComponent
{
    private IFightCreatureViewModel creature = null!;

    public sealed override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        this.creature = creature;
        Bind(creature.ParticlesTrigger, Play, cached: false, invokeOnStart: false);
    }

    /// <summary>
    /// Returns the world coordinates of a part of the creature, such as its chest, or null if the creature has no such part.
    /// </summary>
    protected virtual Vector3? FindPosition(CharacterFxPositionEnum position) =>
        creature.FxPositions.FirstOrDefault(fxPosition => fxPosition.PositionType == position)?.Position;

    private void Play(IEffectTriggerInfo? trigger)
    {
        if (trigger is null || Transform.SpawnEffect(trigger.Key) is not { } effect) return;

        if (effect.Get<FxPositionView>() is { } anchor && FindPosition(anchor.Position) is { } position)
            effect.Transform.Position = position;
        effect.GetInChildren<FxEffectTextView>()?.SetAmount(trigger.Data.SkillEffectValue);
    }
}
