using Brassfold.Cinderlot.Model.Manor;
using IDialogueViewModel = Brassfold.Cinderlot.ViewModel.Quests.IDialogueViewModel;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Play;

/// <summary>Tests how a change in the editor reaches the player through the compiler and the host.</summary>
public sealed class PlayedStoryTests : IDisposable
{
    private const ushort TollGate = 655;

    private readonly GameContent content = new(ProjectFolder.Content);

    public PlayedStoryTests()
    {
        // Makes sure that all new players are in the group "tutorial_ftue_new" of an A/B test. In this group, they start on the map and
        // play the part of the quest that the test changes in the editor.
        string tests = content.PathOf("tables/ABTesting.csv");
        File.WriteAllText(tests, File.ReadAllText(tests).Replace("ftue_new,0", "ftue_new,1").Replace("ftue_town,1", "ftue_town,0"));
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void The_game_plays_a_quest_as_it_was_saved_in_the_editor()
    {
        using (var editor = new TestEditor(content.Quests))
        {
            InsertDialogueBeforeReward(editor);
            editor.Save();
        }

        using TestHost host = content.Play();
        TestClient game = host.AddClient().LogIn(WinAtTollGate);
        IReadOnlyModelItem<float> scrap = game.Get<IPlayerResourcesModel>().Resources[ResourceEnum.Scrap];
        float before = scrap.Value;
        Answer("quest_655_50_answer_2");
        Assert.Equal(before, scrap.Value);
        Answer("quest_655_201_answer_1");

        Assert.Equal(before + 81, scrap.Value);

        void Answer(string key)
        {
            var dialogue = game.Get<IDialogueViewModel>();
            dialogue.OnOptionSelected(dialogue.Options.Value!.Single(option => option.OptionsKey == key).ID);
            game.Settle();
        }
    }

    private static void InsertDialogueBeforeReward(TestEditor editor)
    {
        editor.Selector.Select(TollGate);
        var gift = editor.Editor.Nodes.OfType<Builder.IGiveItemsNode>().Single(node => node.Entities[0].Key.Value == "Scrap");
        gift.Entities[0].Count.Set(81);

        editor.Editor.CreateNode(NodeTypeEnum.Menu);
        var dialogue = (Builder.IMenuNode)editor.Editor.Nodes[^1];
        dialogue.SetStage(gift.Stage.Value);
        dialogue.SetNpcId("npc_nib");
        dialogue.SetNpcKey("quest_655_201");
        dialogue.AddOption();
        dialogue.Options[0].SetLongKey("quest_655_201_answer_1");

        foreach (Builder.ITransition transition in editor.Editor.Nodes.SelectMany(node => node.Transitions))
        {
            if (transition.TargetNode.Value == gift.Target) transition.Close(dialogue);
        }
        dialogue.Transitions[0].Close(gift);
    }

    private static void WinAtTollGate(Seed seed)
    {
        Lib.Model.Quests.Quests quests = seed.Player.Quests;
        foreach (int dialogue in (int[])[20, 25, 30]) quests.DialogueOptionSelected($"quest_655_{dialogue}_answer_1");
        quests.BattleEnded(true);
    }
}
