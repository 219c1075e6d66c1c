using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Cinderlot.Tests.Support;

/// <summary>
/// A creature in a bot's battle. Its health, action points and effects come from the start data that the server has sent.
/// </summary>
public sealed class BotFighter : FightCreature<BotCreature>
{
    internal BotFighter(BotCreature hero, Msg.StartBattleHeroData state, IEnrageContainer enrage)
        : this(hero, state.HealthValue, state.ActivePointsCount, state.SkillInstances, enrage)
    {
        APBoostToggle = state.ApBoosted;
        SlowResistance = state.SlowResistance;
        CurrentCValue = state.CurrentCValue;
        DodgeReduce = state.DodgeReduce;
        ConsecutiveHealDebuff = state.ConsecutiveHealDebuff;
        HitNumber = state.HitNumber;
    }

    internal BotFighter(BotCreature enemy, Msg.StartBattleEnemyData state, IEnrageContainer enrage)
        : this(enemy, state.HealthValue, state.ActivePointsCount, state.SkillInstances, enrage)
    {
        APBoostToggle = state.ApBoosted;
        SlowResistance = state.SlowResistance;
        CurrentCValue = state.CurrentCValue;
        DodgeReduce = state.DodgeReduce;
        ConsecutiveHealDebuff = state.ConsecutiveHealDebuff;
        HitNumber = state.HitNumber;
    }

    private BotFighter(
        BotCreature creature, decimal health, decimal activePoints, IEnumerable<Msg.SkillEffectInstance> effects, IEnrageContainer enrage)
        : base(creature, health, activePoints)
    {
        CreatureStatsSum = creature.SumStats(Buffs);
        foreach (Msg.SkillEffectInstance effect in effects)
        {
            AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
                effect.Value, effect.EffectKey, (EffectTypeEnum)effect.EffectType, (StatType)effect.DamageType, effect.IterationCount,
                effect.MaxNumberIterations, (EffectReleaseTime)effect.ReleaseTime, effect.HeroImmortal, enrage, effect.EffectVfxKey));
        }
    }

    public override ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum { get; }

    public override decimal MaxHealth => CreatureStatsSum.Health.Value;
}
