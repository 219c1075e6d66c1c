/*
 * Plays hundreds of seeded battles through Skirmish to check that they end, keep health within its
 * limits and can be repeated exactly. One test watches a single battle turn by turn. Two others
 * run a client and a server side by side: PlayOnBoth hands the move chosen by the client to the
 * server and then compares both battles. The last test compares one battle with recorded numbers.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class WholeBattleTests
{
    private const int Battles = 300;
    private const int TurnLimit = 1000;

    [Fact]
    public void Battles_end_with_valid_health_and_dead_creatures_stay_dead()
    {
        int victories = 0;
        for (int seed = 1; seed <= Battles; seed++)
        {
            var skirmish = Skirmish.Start(seed);
            for (int turn = 0; !skirmish.IsOver; turn++)
            {
                Assert.True(turn < TurnLimit, $"Battle {seed} does not end");
                // ToDictionary stores the values before the turn. A query left unevaluated would
                // look at the fighters after the turn and could not show a change. A creature that
                // dies during this turn enters the dictionary on the next pass.
                var dead = skirmish.Fighters.Where(fighter => !fighter.IsAlive).ToDictionary(fighter => fighter, State);

                skirmish.PlayTurn();

                Assert.DoesNotContain(skirmish.Battle.CurrentActiveCreature!, dead.Keys);
                Assert.All(dead, corpse => Assert.Equal(corpse.Value, State(corpse.Key)));
                Assert.All(skirmish.Fighters, fighter => Assert.InRange(fighter.Health, 0, fighter.MaxHealth));
            }

            if (skirmish.Battle.BattleEnded(out bool win) && win) victories++;
        }

        // Both squads are created in the same way, so each side must win about half of the battles.
        Assert.InRange(victories, Battles * 0.4, Battles * 0.6);
    }

    [Fact]
    public void Two_battles_with_the_same_seed_and_the_same_turns_are_equal_after_every_turn()
    {
        for (int seed = 1; seed <= Battles; seed++)
        {
            Skirmish client = Skirmish.Start(seed);
            Skirmish server = Skirmish.Start(seed);
            while (!client.IsOver)
                PlayOnBoth(client, server);
        }
    }

    [Fact]
    public void A_saved_battle_continues_with_the_same_results()
    {
        int resumed = 0;
        for (int seed = 1; seed <= Battles; seed++)
        {
            var client = Skirmish.Start(seed);
            // Seed 1 stops after 9 turns and seed 15 after 23, so battles are stored at different
            // stages. If the state cannot be stored at that point, play goes on until it can or
            // until the battle is over.
            for (int turn = 0; !client.IsOver && (turn < 8 + seed % 16 || !IsWhollyStorable(client)); turn++)
                client.PlayTurn();
            if (!client.IsOver) resumed++;

            Skirmish server = client.StoreAndRestore();
            while (!client.IsOver)
                PlayOnBoth(client, server);
        }

        Assert.InRange(resumed, Battles * 0.9, Battles);
    }

    [Fact]
    public void The_result_of_a_recorded_battle_does_not_change()
    {
        var skirmish = Skirmish.Start(2024);
        while (!skirmish.IsOver)
            skirmish.PlayTurn();

        // These are recorded results. If they change, the server rejects the turns of all older clients.
        Assert.Equal(197, skirmish.Battle.SerializableRandom.Step);
        // Fighters lists the heroes first, so the four leading zeros are the heroes and the fifth
        // is the enemy with ID 0.
        Assert.Equal([0, 0, 0, 0, 0, 140, 140.4m, 83.8m], skirmish.Fighters.Select(fighter => fighter.Health));
        Assert.Equal(5916.0142433377133345828240564m, skirmish.Battle.EnrageContainer.SpendedAp);
    }

    private static void PlayOnBoth(Skirmish client, Skirmish server)
    {
        // The client's turn is played completely before Replay starts, because it is the argument.
        // The step is compared as well as the fighters, since one extra random draw would
        // otherwise show only in a later turn.
        server.Replay(client.PlayTurn());
        Assert.Equal(client.Battle.SerializableRandom.Step, server.Battle.SerializableRandom.Step);
        Assert.Equal(client.Fighters.Select(State), server.Fighters.Select(State));
    }

    private static (decimal Health, decimal Points) State(TestFighter fighter) => (fighter.Health, fighter.ActivePoints);

    // Whether a record contains everything that is needed to restore the battle exactly. Records contain neither the Wait flag of buffs nor
    // an enrage step that is reached but not yet active.
    private static bool IsWhollyStorable(Skirmish skirmish)
    {
        // StoreAndRestore rebuilds the container from the spent points in the same way, so a
        // different step here means that the restored battle would start with another enrage.
        EnrageContainer enrage = skirmish.Battle.EnrageContainer;
        IEnumerable<ISkillEffectInstance> held = skirmish.Fighters.Where(one => one.IsAlive).SelectMany(one => one.LastingSkillsEffects);
        return enrage.CurrentEnrage == new EnrageContainer("", enrage.EnrageParams, enrage.SpendedAp).CurrentEnrage
            && !held.Any(effect => effect is MagicSkillEffectInstance { Wait: true });
    }
}
