using System.Text.RegularExpressions;
using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

/// <summary>Tests the list of quests, and the windows that concern the whole project.</summary>
public sealed class ProjectTests : IDisposable
{
    private const ushort LampRound = 4600;

    private readonly Folder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void The_list_shows_all_quests_that_match_the_filter()
    {
        using var desk = new Desk(folder);

        Assert.Equal(desk.Selector.All.Count, desk.Words().Count(words => words.EndsWith("(NO ERR)")));
        AssertShown("lamp 46", "[4600] The Lamp Round  (NO ERR)");
        AssertShown("brass"); // this word only occurs in the markup of unsaved titles
        AssertShown("655", "[655] Lot 31  (NO ERR)");

        // The filter also applies to cards that are added later.
        Task loading = desk.Selector.LoadAsync();
        desk.Stage.RunUntil(() => loading.IsCompleted);
        Assert.Equal(["[655] Lot 31  (NO ERR)"], ReadCards());

        void AssertShown(string filter, params string[] cards)
        {
            desk.Fill(desk.Hinted("Filter quests"), filter);
            desk.Rest();
            Assert.Equal(cards, ReadCards());
        }

        IEnumerable<string> ReadCards() => desk.Stage.Views<CardView>().Where(card => card.IsShown()).Select(card => card.Words()[0]);
    }

    [Fact]
    public void The_selected_tab_and_the_create_button_stay_visible_if_many_quests_are_open()
    {
        using var desk = new Desk(folder);
        ushort[] all = [.. desk.Selector.All.Select(quest => quest.Target.LocalID)];
        foreach (ushort quest in (IEnumerable<ushort>)[.. all, all[0]])
        {
            desk.Selector.Select(quest);
            desk.Rest();
            TabView tab = desk.Stage.Views<TabView>().Single(view => view.Words().Any(words => words.StartsWith($"[{quest:000}]")));
            Assert.InRange(tab.ScreenPoint().X, 100, desk.Stage.Views<CreateQuestView>().Single().ScreenPoint().X);
        }

        Assert.InRange(desk.Stage.Views<CreateQuestView>().Single().ScreenPoint().X, 1800, 1920);
    }

    [Fact]
    public void Validation_errors_are_counted_and_lead_to_their_node()
    {
        using var desk = new Desk(folder);
        desk.Open(LampRound);
        INodeViewModel node = desk.Sheet.Nodes.Single(each => each.NodeType == NodeTypeEnum.Root);
        desk.Click(desk.Stage.Views<TransitionView>().Single(row => row.Transition == node.Transitions[0]).Socket);
        desk.ChooseSheet();
        desk.Click("Validate");
        desk.Sheet.UpdatePosition(new(9000, 0));

        // The first error only states that the graph has other errors, so it has no node.
        desk.Click("Validation errors (2)");
        Assert.False(GoToNode().Interactable);
        desk.Click("Next");
        desk.Click(GoToNode());

        Assert.DoesNotContain("Go to the node", desk.Words());
        Assert.Equal(node, desk.Chosen);
        desk.ChooseSheet();
        desk.Choose(node);

        desk.Click("Delete node");
        desk.Click("Validation errors (2)");
        desk.Click("Next");
        Assert.False(GoToNode().Interactable);

        desk.Click("Close");
        desk.ShowList();
        Assert.Contains("*[4600] The Lamp Round  (2 ERR)", desk.Words());

        ButtonView GoToNode() => desk.Label("Go to the node").GetInParents<ButtonView>()!;
    }

    [Fact]
    public void A_card_has_enough_space_for_the_numbers_of_errors_and_warnings()
    {
        using var desk = new Desk(folder);
        var found = desk.Get<Editing.IValidationsInfosModelInternal>();
        for (int i = 0; i < 12; i++)
        {
            found.AddError(new Finding(LampRound));
            found.AddWarning(new Finding(LampRound));
        }

        desk.Stage.Picture("quest-editor-list"); // fails if a text does not fit
        Assert.Equal(["Validation errors (12)", "Warnings (12)"], desk.CardOf(LampRound).Words()[^2..]);
    }

    [Fact]
    public void Markup_in_names_is_shown_as_plain_text()
    {
        using var desk = new Desk(folder);
        desk.Open(LampRound);
        desk.Fill("Name", "<color=red>Lamp");
        INodeViewModel node = desk.Sheet.Nodes[0];
        desk.Choose(node);
        desk.Fill("Name", "<b>Wait");
        desk.ChooseSheet();

        Assert.Contains("*[4600] <color=red>Lamp", desk.Words());
        Assert.Equal($"[{node.Stage}] <b>Wait", desk.Card(node).Words()[0]);
        desk.ShowList();
        Assert.StartsWith("*[4600] <color=red>Lamp  (", desk.CardOf(LampRound).Words()[0]);
    }

    [Fact]
    public void The_status_marks_in_a_path_tree_are_coloured()
    {
        using var desk = new Desk(folder);
        desk.Open(655);

        desk.Click("Warnings (1)");

        Assert.Contains(desk.Words(), words => words.Contains("[?]Forks:"));
        Assert.DoesNotContain(desk.Words(), words => words.Contains("<color"));
    }

    [Fact]
    public void The_references_to_an_event_are_listed_and_the_message_fits_into_a_small_window()
    {
        using var desk = new Desk(folder);
        desk.Stage.Display.Resize(1280, 720);
        int waiting = Regex.Count(folder.Project, "\"EventID\": 11\\b");
        Inspector.EventView row = desk.Stage.Views<Inspector.EventView>().Single(each => each.Words().Contains("quest_activated"));

        desk.Click(row.GetInChildren<ButtonView>()!);
        string[] refusal = desk.Words().Single(words => words.StartsWith("Event \"quest_activated\" cannot be removed.")).Split("\r\n");
        Assert.EndsWith($"There are {waiting} external references on it", refusal[0]);
        Assert.Equal(waiting, refusal.Length - 1);

        desk.Click("OK");
        Assert.DoesNotContain("OK", desk.Words());
        Assert.True(row.Exists());
    }

    [Fact]
    public void A_project_that_cannot_be_loaded_is_not_overwritten()
    {
        string broken = folder.Project[..^50];
        File.WriteAllText(folder.ProjectFile, broken);
        using var desk = new Desk(folder, opens: false);

        Assert.Contains(desk.Words(), words => words.StartsWith("The quests could not be loaded."));
        desk.Click("Save");
        desk.Click(desk.Stage.Views<CreateQuestView>().Single());
        Assert.Equal(broken, folder.Project);
        Assert.Empty(desk.Selector.All);
    }

    private sealed record Finding(ushort QuestID) : IValidationInfo
    {
        public string QuestName => "";
        public string Message => "";
    }
}
