using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model.Shared.Battle;
using SerializableRandom = Brassfold.Cinderlot.SerializableRandom;

namespace Cinderlot.Tests.Support;

/// <summary>A battle as the client plays it. It is created only from messages, and reports each turn for the server.</summary>
/// <example>
/// <code>
/// var start = await game.CallAsync&lt;BattleInitData&gt;(nameof(Calls.StartMapBattle), bot.PowerOf(crew));
/// bool won = await bot.CreateBattle(start, crew).FightAsync(turn => game.CallAsync(nameof(Calls.BattleTurn), turn));
/// await game.CallAsync(nameof(Calls.BattleEnd), won);
/// </code>
/// </example>
public sealed class BotBattle
{
    private const int TurnsLimit = 5000;

    private readonly SerializableRandom choices;

    internal BotBattle(BattleInitData start, Func<StartBattleHeroData, BotCreature> findHero, BotConstants constants, int seed)
    {
        IEnumerable<EnrageParams> steps = start.EnrageParams
            .Select(step => new EnrageParams((RageEffectType)step.EffectType, step.Treshold, step.Value, step.AnimationKey));
        var enrage = new EnrageContainer(start.EnrageKey, steps, start.SpendedAp);

        choices = new SerializableRandom(seed, step: 0);
        Processor = new BattleProcessor<BotFighter>(
            [.. start.EnemiesData.Select(enemy => new BotFighter(new BotCreature(enemy, constants), enemy, enrage))],
            [.. start.HeroesData.Select(hero => new BotFighter(findHero(hero), hero, enrage))],
            new SerializableRandom(start.RandomSeed, start.RandomStep), start.TutorialLocation, enrage, BattleDebugLog.Instance);
    }

    public BattleProcessor<BotFighter> Processor { get; }

    /// <summary>Whether the heroes skip all turns, so that a test can lose the battle.</summary>
    public bool HeroesSurrender { get; set; }

    /// <summary>The percentage of hero turns with a random action, as if a player tapped anywhere.</summary>
    public int PercentOfRandomTurns { get; set; }

    public bool IsOver => Processor.IsOver(out _);

    public bool IsWon => Processor.IsOver(out bool win) && win;

    public BotFighter Next => Processor.GetNextCreature();

    public bool IsHeroNext => !Processor.IsEnemyTurn(Next);

    /// <summary>Plays the battle to its end and returns whether the heroes have won.</summary>
    public async Task<bool> FightAsync(Func<BattleTurnRequest, Task> report)
    {
        for (int turn = 0; !IsOver; turn++)
        {
            if (turn == TurnsLimit) throw new InvalidOperationException($"The battle has not ended after {TurnsLimit} turns");
            await report(PlayTurn());
        }

        return IsWon;
    }

    /// <summary>Plays the next turn, for heroes and monsters, with the choice of the AI. Returns the report for the server.</summary>
    public BattleTurnRequest PlayTurn()
    {
        bool surrenders = IsHeroNext && HeroesSurrender;
        BotFighter actor = BeginTurn();
        if (PercentOfRandomTurns > 0 && IsControlledByPlayer(actor) && choices.Next(0, 100) < PercentOfRandomTurns)
            return PlayRandomTurn(actor);

        IAIDecision? decision = actor.IsAlive && !surrenders
            ? actor.CreatureModel.AI.ProcessAllCells(actor, Processor.GetAllies(actor), Processor.GetEnemies(actor), choices)
            : null;

        return decision is UseSkillToTargetAIDecision use ? UseSkill(use.Skill, use.Target.CreatureModel.Id) : Skip();
    }

    /// <summary>
    /// Plays the next turn with the player's choice. Without a skill, the creature skips its turn. Returns the report for the server.
    /// </summary>
    public BattleTurnRequest PlayTurn(Skill? skill, ulong targetId)
    {
        BotFighter actor = BeginTurn();
        return skill is not null && actor.IsAlive ? UseSkill(skill, targetId) : Skip();
    }

    private bool IsControlledByPlayer(BotFighter actor) =>
        actor.IsAlive && !Processor.IsEnemyTurn(actor) && !actor.ContainsLastingEffects(EffectTypeEnum.Confusion);

    private BattleTurnRequest PlayRandomTurn(BotFighter hero)
    {
        IReadOnlyList<Skill> skills = hero.CreatureModel.Skills;
        int pick = choices.Next(0, skills.Count + 1);
        if (pick == skills.Count) return Skip();

        Skill skill = skills[pick];
        IReadOnlyList<BotFighter> targets =
            skill.TargetsAlly ? Processor.GetAllies(hero) : TauntRule.GetAttackable(Processor.GetEnemies(hero));
        return UseSkill(skill, targets[choices.Next(0, targets.Count)].CreatureModel.Id);
    }

    private BotFighter BeginTurn()
    {
        Processor.UpdateCurrentActiveCreature(out _);
        return Processor.CurrentActiveCreature!;
    }

    private BattleTurnRequest Skip()
    {
        Processor.SkipTurn();
        return Report(new BattleTurnRequest { SkipStep = true });
    }

    private BattleTurnRequest UseSkill(Skill skill, ulong targetId)
    {
        var turn = new BattleTurnRequest { SkillKey = skill.Key };
        Processor.FirstTurnStage(skill.Key);
        if (skill.NeedsTarget)
        {
            turn.SelectedTargetId = targetId;
            turn.SelectedTargetIsAlly = skill.TargetsAlly;
            Processor.SecondTurnStage(targetId, skill.TargetsAlly);
        }
        else
        {
            Processor.SecondTurnStageWithoutTarget();
        }

        while (Processor.IterationsCount > 0)
            Processor.ApplyNext();
        return Report(turn);
    }

    private BattleTurnRequest Report(BattleTurnRequest turn)
    {
        turn.ActiveCreatureId = Processor.CurrentActiveCreature!.CreatureModel.Id;
        foreach (BotFighter hero in Processor.HeroesSquad)
            turn.HeroesValidate[hero.CreatureModel.Id] = hero.Health;
        foreach (BotFighter enemy in Processor.EnemiesSquad)
            turn.EnemiesValidate[enemy.CreatureModel.Id] = enemy.Health;
        return turn;
    }
}
