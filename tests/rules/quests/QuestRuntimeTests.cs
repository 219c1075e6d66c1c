/*
 * Checks how a set of quests reacts to player actions such as entering the town, choosing an
 * answer or winning a battle. Start turns short scripts into running quests, GetNext makes the
 * moves that need no player action, and the action methods return the quests that have news.
 * Stages condenses such a result into a text that can be compared. Reload carries the saved state
 * of running quests over to the same or a changed story, on which the tests of saving and adapting
 * rest.
 */
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>
/// Script steps are numbered from 1, after root node 0, and step n gets stage 10 × n unless @ sets
/// another. In "on town; give Soft=1; exit" the exit is therefore node 3 with stage 30. The numbers
/// after unspawn and back, and the second argument of Force, are nodes, not stages. A step that
/// begins with "on" holds the quest until its condition is met.
/// </summary>
public sealed class QuestRuntimeTests
{
    private static readonly SquadInfo NoSquad = new([]);

    [Fact]
    public void The_key_of_a_player_action_is_not_case_sensitive()
    {
        Quests quests = Start("on enter:LAKE; talk go; on answer:go; on enter:lake; exit");

        Assert.Equal("1@20", Stages(quests.LocationEntered("Lake", NoSquad)));
        Assert.Equal("1@30", Stages(quests.DialogueOptionSelected("go")));
    }

    [Fact]
    public void A_chosen_dialogue_option_advances_only_the_first_matching_quest() =>
        Assert.Equal("1@10", Stages(Start("on answer:yes", "on answer:yes").DialogueOptionSelected("yes")));

    [Fact]
    public void Quests_that_depend_on_each_other_advance_at_the_same_time()
    {
        // Quest 2 reaches stage 20 first, which releases quest 1 to its exit, and stage 20 of
        // quest 1 in turn releases the last gift of quest 2. All this happens within one call, so
        // the two gifts of Soft arrive as one sum, 1 + 2 = 3.
        Quests quests = Start("on stage:2>=20; exit", "on town; give Soft=1; on stage:1>=20; give Soft=2 Exp=1");

        QuestInfos infos = quests.DowntownEntered();

        Assert.Equal("2@40 1@20", Stages(infos));
        Assert.Equal(new() { ["Soft"] = 3, ["Exp"] = 1 }, infos.First().GivenItemKeys);
        Assert.Equal(QuestStateEnum.Complete, infos.Last().State);
    }

    [Fact]
    public void A_quest_battle_starts_only_after_the_dialogue_of_another_quest_has_ended()
    {
        Quests quests = Start("on town; fight squad; on win", "talk bye; exit");
        // Opens the dialogue of quest 2 before the town is entered. Without it there would be no
        // open dialogue yet to hold back the battle.
        quests.GetNext();

        Assert.Equal("1@10", Stages(quests.DowntownEntered()));
        Assert.False(quests.IsInBattle());

        Assert.Equal("2@20 1@20", Stages(quests.DialogueOptionSelected("bye")));
        Assert.Equal("squad", quests.GetBattleInfo()!.Key);
        // A defeat moves no quest, so the same battle can still be won by the next call.
        Assert.Equal("", Stages(quests.BattleEnded(false)));
        Assert.Equal("1@30", Stages(quests.BattleEnded(true)));
    }

    /// <summary>
    /// In the first row the victory also meets the "on win" of quest 2, which has no battle of its
    /// own. In the second row quest 2 still waits at stage 10 to start its battle, so the victory
    /// only lets that battle begin at stage 20 and does not meet the "on win" behind it.
    /// </summary>
    [Theory]
    [InlineData("fight first; on win; fight second; on win; exit", "on win", "1@30 2@10")]
    [InlineData("fight first; on win; exit", "on town; fight second; on win; exit", "1@30 2@20")]
    public void One_victory_completes_only_the_current_quest_battle_and_not_the_next_one(string one, string other, string stages)
    {
        Quests quests = Start(one, other);
        quests.DowntownEntered();

        QuestInfos infos = quests.BattleEnded(true);

        Assert.Equal(stages, Stages(infos));
        Assert.Equal(QuestStateEnum.Active, infos.Single(info => info.Battle is not null).State);
        Assert.Equal("second", quests.GetBattleInfo()?.Key);
        Assert.Equal(QuestStateEnum.Complete, quests.BattleEnded(true).Single().State);
    }

    [Fact]
    public void The_first_quest_update_contains_the_whole_log_entry_and_later_updates_only_the_changes()
    {
        Quests quests = Start("on town; on picked:1; log second");

        Assert.Equal(new LogInfo("title", "first", ""), quests.DowntownEntered().Single().Log);
        Assert.Equal(new LogInfo("", "second", ""), quests.QuestActivated(1).Single().Log);
        // The empty title in the update means that it has not changed. The stored quest keeps the
        // full entry, with the old title and the new text.
        Assert.Equal(new LogInfo("title", "second", ""), quests.Single().Info.Log);
    }

    [Theory]
    [InlineData("on town; chip a lake 1,1; unspawn 2", "", "")] // a spawn that is added and removed in the same step is not listed
    [InlineData("chip a lake 1,1; on town; chip b lake 2,2; unspawn 1", "b", "1")]
    [InlineData("on town; chip a lake 1,1; on stage:1>=20; chip b lake 2,2", "a, b", "")] // the quest adds b because of its own new stage
    [InlineData("chip a lake 1,1; on town stage:2<10; chip b lake 2,2; on stage:1>=30; unspawn 1; back 1", "b, a", "1")]
    public void Each_spawn_of_a_quest_is_reported_only_once_and_not_at_all_if_it_was_removed(
        string script, string expected, string removedNodes)
    {
        Quests quests = Start(script, "on town");
        // Places spawns that stand before "on town", so that they count as older than the update
        // under test.
        quests.GetNext();

        QuestInfos infos = quests.DowntownEntered();

        Assert.Equal(expected, infos.GetSpawns("lake", immediate: true).ToStringFull(spawn => spawn.EntityID));
        Assert.Equal(expected, quests.GetSpawns("lake", immediate: false).ToStringFull(spawn => spawn.EntityID));
        Assert.Equal(removedNodes, infos.GetSpawnsToRemove().Select(IDResolver.GetNodeID).ToStringFull());
    }

    [Fact]
    public void A_quest_spawn_is_removed_after_its_last_monster_was_defeated()
    {
        Quests quests = Start("monsters wolves lake 1,1 2,2");
        uint spawner = quests.GetNext().GetSpawns("lake", immediate: false).Single().SpawnerID;

        // The first two IDs do not belong to the spawn and must not count. Only the third lowers
        // the count, from 2 to 1.
        foreach (uint defeated in (uint[])[0, IDResolver.GetUID(77, 1), spawner])
            quests.DecreaseSpawnCounter(defeated);
        Assert.Equal(1, quests.GetSpawns("lake", immediate: false).Single().SpawnCount);

        quests.DecreaseSpawnCounter(spawner);
        Assert.Empty(quests.GetSpawns("lake", immediate: false));
    }

    [Fact]
    public void A_pending_quest_battle_is_reported_again_on_each_new_map()
    {
        Quests quests = Start("chip a lake 1,1; on enter:lake; fight squad; on win");
        quests.GetNext();

        // The first visit moves the quest to the battle. The second moves nothing, as "on enter"
        // has already been passed, yet the battle must be in the result again.
        for (int visit = 0; visit < 2; visit++)
        {
            QuestInfos infos = quests.LocationEntered("lake", NoSquad);

            Assert.NotNull(infos.Single().Battle);
            Assert.False(infos.HasImmediateSpawns());
            // The result must be an object of its own, apart from the stored state of the quest.
            Assert.NotSame(quests.Single().Info, infos.Single());
        }
    }

    [Theory]
    [InlineData("give Soft=1; back 1")]
    [InlineData("on stage:1<20; on stage:1>=10; on stage:1>=20 @5; back 0")] // each stage fulfils the condition of the next one
    [InlineData("talk a; on town; back 1")]
    public void If_a_quest_runs_in_an_endless_loop_it_is_stopped_and_other_quests_continue(string endless)
    {
        Quests quests = Start(endless, "on town; exit");
        List<ushort> halted = [];
        quests.Halted += halted.Add;

        quests.DowntownEntered();

        Assert.Equal([1], halted);
        Assert.Equal(QuestStateEnum.Complete, quests.Last().Info.State);
        // The halted quest does not start again with the next action, and the other one is already
        // complete.
        Assert.True(quests.DowntownEntered().IsEmpty);
    }

    [Fact]
    public void The_description_of_a_quest_transition_names_its_nodes_and_its_effects()
    {
        Quests quests = Start("on town Soft<5; give Fuel=2");
        List<string> moves = [];
        quests.Moved += move => moves.Add($"{move}");

        quests.DowntownEntered();

        Assert.Equal(
            [
                "quest 1 left RootNode 0 for Node 1 on DowntownEntered '' and PlayerHasItem 'Soft' < 5: stage 10",
                "quest 1 left Node 1 for GiveItemsNode 2 at once: stage 20, gives [Fuel, 2]",
            ],
            moves);
    }

    [Fact]
    public void A_quest_that_is_forced_to_a_node_continues_from_there()
    {
        Quests quests = Start("on town; give Soft=1; exit");

        // The quest does not stop at the forced node 2 but runs on to the exit at node 3.
        Assert.Equal("1@30", Stages(quests.Force(1, 2)));
        Assert.Equal("Quest with id 9 not found", Assert.Throws<ArgumentException>(() => quests.Force(9, 1)).Message);
        Assert.Equal("Node with id 9 not found", Assert.Throws<ArgumentException>(() => quests.Force(1, 9)).Message);
    }

    [Theory]
    [InlineData("on town; log second; on town")]
    [InlineData("on town; talk bye; log done; on town")]
    public void An_open_dialogue_continues_after_a_developer_has_forced_another_quest_to_a_node(string forced)
    {
        Quests quests = Start("talk yes; exit", forced);
        quests.GetNext();

        QuestInfos infos = quests.Force(2, 2);
        // In the second row the forced quest opens a dialogue of its own, which must be answered
        // first. In the first row it merely waits for the town and is not active, so the result of
        // Force is checked directly.
        if (infos.Any(info => info.ID == 2 && info.IsActive)) infos = quests.DialogueOptionSelected("bye");

        Assert.Equal([1], infos.Where(info => info.Dialogue is not null).Select(info => info.ID));
        Assert.Equal("1@20", Stages(quests.DialogueOptionSelected("yes")));
    }

    [Theory]
    [InlineData("log second; chip a lake 1,2; talk yes; exit")]
    [InlineData("fight squad; on win")]
    [InlineData("ambush 3; on win")]
    [InlineData("on town")]
    public void Saving_and_loading_does_not_change_a_quest(string script)
    {
        Quests quests = Start(script);
        quests.GetNext();

        Quests loaded = Reload(quests, script);

        Assert.Equal($"{quests.Single().Info}", $"{loaded.Single().Info}");
        // Saves both sets again and compares the records, which also covers state that the text of
        // the info may not show.
        Assert.Equal(QuestsFactory.GetQuests(quests), QuestsFactory.GetQuests(loaded));
        Assert.True(loaded.Single().Info.IgnoreAnalytic);
        Assert.False(loaded.GetInitial().HasImmediateSpawns());
    }

    [Fact]
    public void A_saved_quest_is_adapted_to_a_changed_story()
    {
        Quests quests = Start("talk old; exit", "log gone; exit");
        // Leaves quest 1 in its dialogue at stage 10 and quest 2 completed, so one save covers
        // both cases.
        quests.GetNext();

        Quests loaded = Reload(quests, "talk new; exit", "3:on town");

        // Quest 2 is dropped because the new story lacks it, and quest 3, numbered by its prefix,
        // starts at stage 0.
        Assert.Equal("1@10 3@0", Stages(loaded.GetInitial()));
        Assert.NotNull(loaded.FindOpenOption("new"));
        Assert.Null(Reload(quests, "on town").Single().Info.Dialogue);
        Assert.Equal("2@10", Stages(Reload(quests, "2:exit").GetInitial())); // a completed quest stays completed, even if it was changed
        // A completed quest must not run through its new steps, or it would give Soft for work
        // already done.
        Assert.True(Reload(quests, "2:log new; give Soft=1; exit").GetNext().IsEmpty);
        // If a change removes the steps of an active quest, the quest must not end, because the player would get no reward.
        Assert.Equal("1@0", Stages(Reload(quests, "exit").GetInitial()));
    }

    [Theory]
    [InlineData("fight squad; on win", "on town", "nothing")]
    [InlineData("fight squad; on win", "talk yes; exit", "an answer")]
    [InlineData("talk yes; exit", "fight squad; on win", "a battle")]
    [InlineData("on enter:lake", "fight squad; on win", "a battle")]
    public void A_saved_quest_whose_node_was_changed_waits_for_the_condition_of_the_current_node(
        string before, string after, string expected)
    {
        Quests quests = Start(before);
        // Entering the lake also starts the scripts that need no action, so this one call brings
        // all four rows to node 1.
        quests.LocationEntered("lake", NoSquad);

        Quests loaded = Reload(quests, after);

        Assert.Equal(expected, loaded.IsInBattle() ? "a battle" : loaded.FindOpenOption("yes") is not null ? "an answer" : "nothing");
        Assert.Equal(expected != "nothing", loaded.Single().Info.IsActive);
    }

    [Theory]
    [InlineData("ambush 4", "ambush 3", "fights threat 3")] // a saved threat level is replaced by the current one
    [InlineData("ambush 2", "fight squad_litter", "fights squad_litter")]
    [InlineData("fight squad_of_old", "fight squad_litter", "fights squad_litter")]
    [InlineData("fight squad_litter", "fight squad_wake", "fights squad_litter")]
    public void A_saved_quest_battle_that_can_no_longer_take_place_is_replaced_by_the_current_one(
        string before, string after, string expected)
    {
        Quests quests = Start(before);
        quests.GetNext();

        Assert.Contains(expected, $"{Reload(quests, after).Single().Info}");
    }

    /// <summary>
    /// The overloads of GetQuests differ by their arguments: the inner call prepares the story, the
    /// outer one builds running quests from it.
    /// </summary>
    private static Quests Start(params string[] scripts) =>
        QuestsFactory.GetQuests(QuestsFactory.GetQuests(QuestScript.Project(scripts)), World.Stuff, new Random(1));

    /// <summary>
    /// The second argument is the saved form of the running quests. They are only read here, so a
    /// test can reload the same quests with several stories.
    /// </summary>
    private static Quests Reload(Quests quests, params string[] scripts) => QuestsFactory.GetQuests(
        QuestsFactory.GetQuests(QuestScript.Project(scripts)), QuestsFactory.GetQuests(quests), World.Stuff, new Random(1));

    /// <summary>
    /// Keeps the order of the infos, so a comparison also checks which quest is reported first. No
    /// news gives an empty text.
    /// </summary>
    private static string Stages(QuestInfos infos) => string.Join(' ', infos.Select(info => $"{info.ID}@{info.Stage}"));
}
