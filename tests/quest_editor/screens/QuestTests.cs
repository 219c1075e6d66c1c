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
        (ushort id, string[] sheet) = MakeQuest();

        using var nextDay = new Desk(folder);
        nextDay.Click($"[{id:000}] A Toll of Tea  (NO ERR)");
        Assert.Equal(sheet, Describe(nextDay));
        Play(id);
    }

    /// <summary>Creates a quest with a dialogue, a battle and a reward. Returns its id and a description of its canvas.</summary>
    private (ushort Id, string[] Sheet) MakeQuest()
    {
        using var desk = new Desk(folder);
        desk.Click(desk.Stage.Views<CreateQuestView>().Single());
        desk.Fill("Name", "A Toll of Tea");
        desk.Stage.Click(desk.Field<Toggle>("Appears in the quest log"));
        ushort id = desk.Selector.Selected.Value!.Target.LocalID;

        INodeViewModel root = Place(NodeTypeEnum.Root, 0, 0);
        INodeViewModel arrival = Place(NodeTypeEnum.Elementary, 1, 1);
        INodeViewModel talk = Place(NodeTypeEnum.Menu, 1, 0);
        INodeViewModel fight = Place(NodeTypeEnum.Battle, 2, 0);
        INodeViewModel reward = Place(NodeTypeEnum.AddItems, 3, 0);
        INodeViewModel exit = Place(NodeTypeEnum.Exit, 3, 1);

        desk.Choose(root);
        desk.Click("Add transition");
        desk.Click(desk.Stage.Views<Inspector.TransitionInNodeView>().Single(row => row.IsShown()).Edit);
        desk.Click("Create condition");
        desk.Click("No event selected");
        desk.Click("location_entered");
        Inspector.ConditionView condition = desk.Stage.Views<Inspector.ConditionView>().Single(row => row.IsShown());
        desk.Fill(condition.GetInChildren<FieldView>()!, "location_greatplains");
        desk.Choose(arrival);
        desk.Click("Add transition");
        desk.Choose(talk);
        desk.Fill("NPC id", "npc_nib");
        desk.Fill("Text key", "quest_655_201");
        foreach (string answer in (string[])["quest_655_50_answer_1", "quest_655_50_answer_2"])
        {
            desk.Choose(talk);
            desk.Click("Add option");
            desk.Click(desk.Stage.Views<Inspector.OptionInNodeView>().Last(row => row.IsShown()).Edit);
            desk.Fill("Long key", answer);
        }

        desk.Choose(fight);
        desk.Fill("Enemy id", "squad_ridgebacks_few");
        desk.Choose(reward);
        desk.Click("Add transition");
        desk.Click("Add item");
        desk.Fill(desk.Stage.Views<FieldView>().Last(field => field.IsShown() && field.Placeholder!.Text == "Key"), "Scrap");

        foreach ((ITransitionViewModel way, INodeViewModel target) in (IEnumerable<(ITransitionViewModel, INodeViewModel)>)
            [
                (root.Transitions[0], arrival), (arrival.Transitions[0], talk),
                (talk.Transitions[0], fight), (talk.Transitions[1], exit),
                (fight.Transitions[0], reward), (fight.Transitions[1], exit), (reward.Transitions[0], exit),
            ]) desk.Tie(way, target);

        desk.Save();
        desk.Stage.Picture("quest-editor-made");
        Assert.Empty(desk.Get<Editing.IValidationInfosModel>().GetQuestErrors(id).Select(error => error.Message));
        return (id, Describe(desk));

        INodeViewModel Place(NodeTypeEnum kind, int column, int row)
        {
            INodeViewModel node = desk.Add(kind);
            desk.Choose(node);
            desk.Fill("Stage", $"{column * 10}");
            desk.Fill("Name", $"Tea {column}{row}");
            Vector2 head = desk.Card(node).ScreenPoint(0.5f, 0.95f);
            desk.Stage.Drag(head, new Vector2(200 + column * 330, 800 - row * 330));
            desk.Rest();
            return node;
        }
    }

    /// <summary>Builds the game with the saved project and plays the quest until the reward.</summary>
    private void Play(ushort id)
    {
        using var content = new GameContent(ContentLibrary.GameFolder);
        foreach (string file in folder.Files)
            File.Copy(file, Path.Combine(content.Quests, "Builder", Path.GetFileName(file)), overwrite: true);
        using TestHost host = content.Play();
        host.AddClient().LogIn(seed =>
        {
            // Only this quest is active, because otherwise another quest would react first.
            Quests all = seed.Player.Quests;
            Quests quests = new((IEntities)all.Entities, [all.Find(id)!]);
            quests.LocationEntered("location_greatplains", new SquadInfo(seed.Player.Heroes));
            Assert.Equal("squad_ridgebacks_few", quests.DialogueOptionSelected("quest_655_50_answer_1").Single().Battle?.Key);
            Assert.Equal([new("Scrap", 1)], quests.BattleEnded(true).Single().AddedRewardItemKeys!);
        });
    }

    private static string[] Describe(Desk desk) =>
    [
        .. desk.Sheet.Nodes.Select(node => $"{node.ShortName} {node.Position} {node.ShortContent} {DescribeWays(node)}").Order(),
    ];

    private static string DescribeWays(INodeViewModel node) =>
        string.Join(", ", node.Transitions.Select(way => $"{way.ShortName} > {way.TargetNode.Value?.LocalID}"));
}
