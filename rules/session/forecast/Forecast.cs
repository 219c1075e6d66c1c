namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Simulates a battle in which the AI normally controls both sides. The real heroes stay unchanged.</summary>
public static class Forecast
{
    /// <summary>Simulates the battle to its end. Returns null if it exceeds the analyzer's turn limit.</summary>
    public static Replica? Play(
        IEnumerable<Hero> heroes,
        IEnumerable<Enemy> enemies,
        IReadOnlyList<Msg.HeroTacticMessage> tactics,
        ISerializableRandom random,
        IStuff stuff) =>
        Play(heroes, enemies, hero => TacticOf(hero, tactics), Battle.MapEnrageKey, random, stuff);

    /// <summary>
    /// Simulates a battle with the given tactics and enrage table. If <paramref name="playTurn"/> is null, the AI selects all actions. One
    /// random generator determines the turn order, the actions and the hits.
    /// </summary>
    public static Replica? Play(
        IEnumerable<Hero> heroes,
        IEnumerable<Enemy> enemies,
        Func<Hero, IEnumerable<CellBehavior>> tacticOf,
        string enrageKey,
        ISerializableRandom random,
        IStuff stuff,
        Action<Replica, IRandom>? playTurn = null)
    {
        var fighters = FightCreaturesFactory.GenerateFightCreatures(heroes, enemies, random, stuff.GlobalVariables.Combat.CombatStartAP);
        EnrageContainer enrage = Replicas.CreateEnrage(enrageKey, spendedAp: 0, stuff);
        var battle = new Replica(fighters.Enemies, fighters.Heroes, random, tutorialLocation: false, enrage, BattleDebugLog.Instance);
        try
        {
            foreach (FightCreatureModel hero in battle.HeroesSquad)
                hero.InitAI(tacticOf((Hero)hero.CreatureModel));
            return battle.PlayOut(stuff.GlobalVariables.BattleAnalyzer.TurnsLimit, random, playTurn ?? Replicas.PlayByAI) ? battle : null;
        }
        finally
        {
            battle.Release();
        }
    }

    private static IEnumerable<CellBehavior> TacticOf(Hero hero, IReadOnlyList<Msg.HeroTacticMessage> tactics)
    {
        Msg.HeroTacticMessage tactic = Tactics.Find(tactics, hero.Class, hero.SelectedTactic) ?? Tactics.Find(tactics, hero.Class, id: 0)
            ?? throw new ArgumentException($"The request has no tactic for class {hero.Class}");
        return Tactics.Read(tactic.Cells);
    }
}
