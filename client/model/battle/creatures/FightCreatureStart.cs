using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// The health, action points and lasting effects with which the client creates a creature for a battle. After a reconnect, these are the
/// values from the running battle.
/// </summary>
public sealed record FightCreatureStart(
    decimal Health, decimal ActivePoints, IEnumerable<ISkillEffectInstance> LastingEffects, bool ApBoosted);
