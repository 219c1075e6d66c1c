using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>How a creature enters a battle, which may be one that is half fought.</summary>
public sealed record FightCreatureStart(
    decimal Health, decimal ActivePoints, IEnumerable<ISkillEffectInstance> LastingEffects, bool ApBoosted);
