using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// The health, action points and lasting effects with which a creature enters a battle. After a reconnect, the battle may already have
/// begun.
/// </summary>
public sealed record FightCreatureStart(
    decimal Health, decimal ActivePoints, IEnumerable<ISkillEffectInstance> LastingEffects, bool ApBoosted);
