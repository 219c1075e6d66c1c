namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>Represents a <see cref="TestCreature"/> in a battle. It has full health unless the test sets another value.</summary>
internal sealed class TestFighter : FightCreature<TestCreature>
{
    public TestFighter(TestCreature creature, decimal points = 0, decimal? health = null, decimal bonusHitChance = 0)
        : base(creature, health: 0, points)
    {
        CreatureStatsSum = creature.SumWith(Buffs, bonusHitChance);
        Health = health ?? MaxHealth;
    }

    public TestFighter(ulong id, decimal? health = null, CharacterRoleEnum role = CharacterRoleEnum.None, decimal points = 0)
        : this(new TestCreature(id, role), points, health)
    {
    }

    public override ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum { get; }

    public override decimal MaxHealth => CreatureStatsSum.Health.Value;

    public int Misses { get; private set; }

    public override void InvokeMissed() => Misses++;

    /// <summary>Adds a lasting effect without using a skill.</summary>
    public TestFighter WithEffect(EffectTypeEnum type, decimal value = 0, int turns = 9, EffectReleaseTime at = EffectReleaseTime.StepEnd)
    {
        AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
            value, type.ToString(), type, StatType.None, 0, turns, at, false, new EnrageContainer("calm", [], 0), ""));
        return this;
    }
}
