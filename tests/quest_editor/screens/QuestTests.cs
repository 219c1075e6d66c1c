/*
 * Follows one quest from the first click to its reward in the game. MakeQuest creates it in the
 * editor, saves it and returns its id with a description of its nodes. A second window on the same
 * folder must then show the same description, and Play copies the saved files into the game's
 * content and runs the quest there. The steps depend on each other: the location, answer and item
 * typed in MakeQuest are the ones that Play uses and expects.
 */
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Tests.Play;
using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

public sealed class QuestTests : IDisposable
{
    private readonly Folder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_quest_that_is_created_by_mouse_and_keyboard_can_be_played()
    {
        (ushort id, string[] nodes) = MakeQuest();

        // MakeQuest has closed its own window, so this one knows the quest only from the files.
        using var nextDay = new EditorWindow(folder);
        nextDay.Click($"[{id:000}] A Toll of Tea  (NO ERR)");
        Assert.Equal(nodes, Describe(nextDay));
        Play(id);
    }

    /// <summary>Creates a quest with a dialogue, a battle and a reward. Returns its id and a description of its canvas.</summary>
    private (ushort Id, string[] Sheet) MakeQuest()
    {
        using var editor = new EditorWindow(folder);
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());
        editor.Fill("Name", "A Toll of Tea");
        editor.Stage.Click(editor.Field<Toggle>("Appears in the quest log"));
        ushort id = editor.Selector.Selected.Value!.Target.LocalID;

        // Column and row give each node its stage, name and place. The battle in column 2, row 0
        // gets stage 20, the name "Tea 20" and the point (860, 800); the exit in column 3, row 1
        // gets stage 30, "Tea 31" and (1190, 470).
        INodeViewModel root = Place(NodeTypeEnum.Root, 0, 0);
        INodeViewModel arrival = Place(NodeTypeEnum.Elementary, 1, 1);
        INodeViewModel dialogue = Place(NodeTypeEnum.Menu, 1, 0);
        INodeViewModel fight = Place(NodeTypeEnum.Battle, 2, 0);
        INodeViewModel reward = Place(NodeTypeEnum.AddItems, 3, 0);
        INodeViewModel exit = Place(NodeTypeEnum.Exit, 3, 1);

        editor.Select(root);
        editor.Click("Add transition");
        // Single holds because the root has just one transition at this point.
        editor.Click(editor.Stage.Views<Inspector.TransitionInNodeView>().Single(row => row.IsShown()).Edit);
        editor.Click("Create condition");
        editor.Click("No event selected");
        editor.Click("location_entered");
        Inspector.ConditionView condition = editor.Stage.Views<Inspector.ConditionView>().Single(row => row.IsShown());
        editor.Fill(condition.GetInChildren<FieldView>()!, "location_greatplains");
        editor.Select(arrival);
        editor.Click("Add transition");
        editor.Select(dialogue);
        editor.Fill("NPC id", "npc_nib");
        editor.Fill("Text key", "quest_655_201");
        foreach (string answer in (string[])["quest_655_50_answer_1", "quest_655_50_answer_2"])
        {
            // Editing an option replaces the panel of the node, so the dialogue is selected again
            // before the next option is added.
            editor.Select(dialogue);
            editor.Click("Add option");
            // The option that was just added is the last row shown. The order of the answers
            // matters, because the first one is connected to the battle and the second one to the
            // exit.
            editor.Click(editor.Stage.Views<Inspector.OptionInNodeView>().Last(row => row.IsShown()).Edit);
            editor.Fill("Long key", answer);
        }

        editor.Select(fight);
        editor.Fill("Enemy id", "squad_ridgebacks_few");
        editor.Select(reward);
        editor.Click("Add transition");
        editor.Click("Add item");
        // The hint "Key" can occur in several fields; the last one shown belongs to the new item.
        editor.Fill(editor.Stage.Views<FieldView>().Last(field => field.IsShown() && field.Placeholder!.Text == "Key"), "Scrap");

        // The battle brings its two transitions with it: the first is taken after a victory and
        // leads to the reward, the second after a defeat. Play wins the battle and so follows the
        // upper path.
        foreach ((ITransitionViewModel transition, INodeViewModel target) in (IEnumerable<(ITransitionViewModel, INodeViewModel)>)
            [
                (root.Transitions[0], arrival), (arrival.Transitions[0], dialogue),
                (dialogue.Transitions[0], fight), (dialogue.Transitions[1], exit),
                (fight.Transitions[0], reward), (fight.Transitions[1], exit), (reward.Transitions[0], exit),
            ]) editor.Connect(transition, target);

        editor.Save();
        editor.Stage.Picture("quest-editor-made");
        // Selecting the messages makes a failure print what is wrong with the quest.
        Assert.Empty(editor.Get<Editing.IValidationInfosModel>().GetQuestErrors(id).Select(error => error.Message));
        return (id, Describe(editor));

        INodeViewModel Place(NodeTypeEnum kind, int column, int row)
        {
            INodeViewModel node = editor.Add(kind);
            editor.Select(node);
            editor.Fill("Stage", $"{column * 10}");
            editor.Fill("Name", $"Tea {column}{row}");
            // The card is held near its top edge, and the target below is the place of this point,
            // not of a corner of the card.
            Vector2 head = editor.Card(node).ScreenPoint(0.5f, 0.95f);
            editor.Stage.Drag(head, new Vector2(200 + column * 330, 800 - row * 330));
            editor.Wait();
            return node;
        }
    }

    /// <summary>Builds the game's content with the saved project and plays the quest until the reward.</summary>
    private void Play(ushort id)
    {
        // The saved files replace those of the same name in the content, so the host starts with
        // the quest from the editor.
        using var content = new GameContent(ContentLibrary.GameFolder);
        foreach (string file in folder.Files)
            File.Copy(file, Path.Combine(content.Quests, "Builder", Path.GetFileName(file)), overwrite: true);
        using TestHost host = content.Play();
        host.AddClient().LogIn(seed =>
        {
            // Plays only this quest, because the open dialogue of another quest would block its dialogue.
            Quests all = seed.Player.Quests;
            Quests quests = new((IEntities)all.Entities, [all.Find(id)!]);
            // Entering this location fulfils the condition on the root's transition. The quest
            // then passes the elementary node and waits at the dialogue.
            quests.LocationEntered("location_greatplains", new SquadInfo(seed.Player.Heroes));
            Assert.Equal("squad_ridgebacks_few", quests.DialogueOptionSelected("quest_655_50_answer_1").Single().Battle?.Key);
            // Only the key of the item was typed in the editor, so the amount of 1 is what a new
            // row contains by default.
            Assert.Equal([new("Scrap", 1)], quests.BattleEnded(true).Single().AddedRewardItemKeys!);
        });
    }

    /// <summary>
    /// Sorted, so that the order in which the nodes are loaded does not matter.
    /// </summary>
    private static string[] Describe(EditorWindow editor) =>
    [
        .. editor.Editor.Nodes.Select(node => $"{node.ShortName} {node.Position} {node.ShortContent} {DescribeTransitions(node)}").Order(),
    ];

    /// <summary>
    /// A transition without a target ends after the arrow, so a lost connection shows up in the
    /// comparison.
    /// </summary>
    private static string DescribeTransitions(INodeViewModel node) =>
        string.Join(", ", node.Transitions.Select(transition => $"{transition.ShortName} > {transition.TargetNode.Value?.LocalID}"));
}
