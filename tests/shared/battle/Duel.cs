namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>
/// A battle for testing one skill with predefined random numbers. The caster always acts first and has one ally and two enemies.
/// </summary>
internal sealed class Duel : IBattleDebugLog
{
    private readonly Skill skill;

    public Duel(Skill skill, int[]? rolls = null, bool tutorial = false, bool casterIsEnemy = false, EnrageParams? enrage = null)
    {
        this.skill = skill;
        Random = new ScriptedRandom(rolls ?? []);
        Caster = new TestFighter(new TestCreature(1, CharacterRoleEnum.None, skill), points: 10_000);

        TestFighter[] own = [Caster, Ally];
        TestFighter[] other = [Enemy, OtherEnemy];
        var rage = new EnrageContainer("test", enrage is null ? [] : [enrage], 0);
        Battle = new(casterIsEnemy ? own : other, casterIsEnemy ? other : own, Random, tutorial, rage, this);
    }

    public Duel(SkillEffect effect, params int[] rolls)
        : this(SkillOf(effect), rolls)
    {
    }

    public BattleProcessor<TestFighter> Battle { get; }
    public ScriptedRandom Random { get; }
    public TestFighter Caster { get; }
    public TestFighter Ally { get; } = new(2, health: 10);
    public TestFighter Enemy { get; } = new(3);
    public TestFighter OtherEnemy { get; } = new(4);
    public List<string> Log { get; } = [];

    public void Debug(string message) => Log.Add(message);

    /// <summary>Starts the caster's turn and makes the random rolls of the skill, without applying its effects.</summary>
    public Duel Roll(TestFighter? target = null)
    {
        Battle.UpdateCurrentActiveCreature(out _);
        Battle.FirstTurnStage(skill.Key);
        Battle.SecondTurnStage(target ?? (skill.TargetsAlly ? Ally : Enemy));
        return this;
    }

    public Duel Cast(TestFighter? target = null)
    {
        Roll(target).Battle.ApplyAllPasses();
        return this;
    }

    /// <summary>Gives this creature the next turn and skips it.</summary>
    public void SkipTurnOf(TestFighter fighter)
    {
        fighter.HandleExtraChangePoints(1_000_000);
        Battle.UpdateCurrentActiveCreature(out _);
        Battle.SkipTurn();
        fighter.HandleExtraChangePoints(-1_000_000);
    }
}
