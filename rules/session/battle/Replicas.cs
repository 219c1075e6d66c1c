namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>Extends the shared battle rules by functions that the client does not need.</summary>
public static class Replicas
{
    public static EnrageContainer CreateEnrage(string enrageKey, decimal spendedAp, IStuff stuff)
    {
        IEnumerable<EnrageParams> steps = stuff.Get<CombatEnrage>().WithKey(enrageKey)
            .Select(row => new EnrageParams(row.RageEffectType, row.RageApTreshold, row.RageEffectAmount, row.AnimationKey));
        return new EnrageContainer(enrageKey, steps, spendedAp);
    }

    /// <summary>
    /// Copies the battle exactly as the client creates it from the data that it receives at the start. The server plays all reported turns
    /// on this copy.
    /// </summary>
    public static Replica AsSent(this Replica battle, IBattleDebugLog log)
    {
        var enrage = new EnrageContainer(battle.EnrageContainer.Key, battle.EnrageContainer.EnrageParams, battle.EnrageContainer.SpendedAp);
        return new Replica(
            [.. battle.EnemiesSquad.Select(enemy => enemy.AsSent(enrage))],
            [.. battle.HeroesSquad.Select(hero => hero.AsSent(enrage))],
            battle.SerializableRandom, battle.TutorialLocation, enrage, log);
    }

    /// <summary>Lets the AI play the current turn.</summary>
    public static void PlayByAI(this Replica battle, IRandom random)
    {
        FightCreatureModel active = battle.CurrentActiveCreature!;
        if (!active.IsAlive) return;

        if (active.GetAIDecision(battle.GetAllies(active), battle.GetEnemies(active), random) is UseSkillToTargetAIDecision decision)
            battle.UseSkill(decision.Skill, (FightCreatureModel)decision.Target);
        else
            battle.SkipTurn();
    }

    /// <summary>Plays turns until the battle is over. Returns false if the battle is not over after the given number of turns.</summary>
    public static bool PlayOut(this Replica battle, int turnsLimit, IRandom random, Action<Replica, IRandom> playTurn)
    {
        for (int turn = 0; turn < turnsLimit && !battle.IsOver(out _); turn++)
        {
            battle.UpdateCurrentActiveCreature(out _);
            playTurn(battle, random);
        }

        return battle.IsOver(out _);
    }

    public static void UseSkill(this Replica battle, Skill skill, FightCreatureModel? target)
    {
        battle.FirstTurnStage(skill.Key);
        battle.SecondTurnStage(target);
        battle.ApplyAllPasses();
    }

    /// <summary>Unsubscribes from the creatures' stats. The result of the battle can still be read.</summary>
    public static void Release(this Replica battle)
    {
        foreach (FightCreatureModel creature in battle.HeroesSquad.Concat(battle.EnemiesSquad))
            creature.Dispose();
    }
}
