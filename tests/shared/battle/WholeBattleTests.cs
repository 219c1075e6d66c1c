namespace Brassfold.Cinderlot.Tests.Shared;

public class WholeBattleTests
{
    private const int Battles = 300;
    private const int TurnLimit = 1000;

    [Fact]
    public void Battles_end_with_health_in_bounds_and_the_dead_staying_out()
    {
        int victories = 0;
        for (int seed = 1; seed <= Battles; seed++)
        {
            var skirmish = Skirmish.Start(seed);
            for (int turn = 0; !skirmish.IsOver; turn++)
            {
                Assert.True(turn < TurnLimit, $"Battle {seed} does not end");
                var dead = skirmish.Fighters.Where(fighter => !fighter.IsAlive).ToDictionary(fighter => fighter, State);

                skirmish.PlayTurn();

                Assert.DoesNotContain(skirmish.Battle.CurrentActiveCreature!, dead.Keys);
                Assert.All(dead, corpse => Assert.Equal(corpse.Value, State(corpse.Key)));
                Assert.All(skirmish.Fighters, fighter => Assert.InRange(fighter.Health, 0, fighter.MaxHealth));
            }

            if (skirmish.Battle.BattleEnded(out bool win) && win) victories++;
        }

        // The squads are recruited alike, so the rules must not favour a side.
        Assert.InRange(victories, Battles * 0.4, Battles * 0.6);
    }

    [Fact]
    public void A_replay_from_the_seed_agrees_after_every_turn()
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
    public void A_battle_stored_in_the_middle_goes_on_as_if_it_never_was()
    {
        int resumed = 0;
        for (int seed = 1; seed <= Battles; seed++)
        {
            var client = Skirmish.Start(seed);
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
    public void A_known_battle_keeps_its_outcome_for_clients_already_released()
    {
        var skirmish = Skirmish.Start(2024);
        while (!skirmish.IsOver)
            skirmish.PlayTurn();

        // Recorded, not derived: if these change, the server refuses the turns of every older client.
        Assert.Equal(197, skirmish.Battle.SerializableRandom.Step);
        Assert.Equal([0, 0, 0, 0, 0, 140, 140.4m, 83.8m], skirmish.Fighters.Select(fighter => fighter.Health));
        Assert.Equal(5916.0142433377133345828240564m, skirmish.Battle.EnrageContainer.SpendedAp);
    }

    private static void PlayOnBoth(Skirmish client, Skirmish server)
    {
        server.Replay(client.PlayTurn());
        Assert.Equal(client.Battle.SerializableRandom.Step, server.Battle.SerializableRandom.Step);
        Assert.Equal(client.Fighters.Select(State), server.Fighters.Select(State));
    }

    private static (decimal Health, decimal Points) State(TestFighter fighter) => (fighter.Health, fighter.ActivePoints);

    // A save keeps neither that a buff still waits nor that an enrage step is reached but not yet in force.
    private static bool IsWhollyStorable(Skirmish skirmish)
    {
        EnrageContainer enrage = skirmish.Battle.EnrageContainer;
        IEnumerable<ISkillEffectInstance> held = skirmish.Fighters.Where(one => one.IsAlive).SelectMany(one => one.LastingSkillsEffects);
        return enrage.CurrentEnrage == new EnrageContainer("", enrage.EnrageParams, enrage.SpendedAp).CurrentEnrage
            && !held.Any(effect => effect is MagicSkillEffectInstance { Wait: true });
    }
}
