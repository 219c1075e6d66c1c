/*
 * Covers the list of quests with its filter, the tab bar, the windows for errors and warnings, the
 * deletion of events, and a project file that cannot be read. Each test opens its own window on
 * the folder of its instance, works through clicks and typed text, and then reads the visible
 * texts. Where a state is hard to reach by hand, a test prepares it directly, by adding findings
 * to the validation model or by damaging the project file before the window opens. Several
 * expected texts rest on the quests 4600 and 655 in the folder, so a change to their titles or
 * nodes also changes the results here.
 */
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
        using var editor = new EditorWindow(folder);

        // One text with this ending per quest shows that the unfiltered list is complete and that
        // the project starts without errors, which the later error counts rely on.
        Assert.Equal(editor.Selector.All.Count, editor.Words().Count(words => words.EndsWith("(NO ERR)")));
        // The id stands before the title on the card, yet "lamp 46" finds it. The parts of the
        // filter are thus matched separately, and without regard to case.
        AssertShown("lamp 46", "[4600] The Lamp Round  (NO ERR)");
        AssertShown("quiet"); // the titles contain this word only in their colour tags, which the filter must ignore
        AssertShown("655", "[655] Lot 31  (NO ERR)");

        // The filter also applies to cards that are added later.
        Task loading = editor.Selector.LoadAsync();
        // The field still contains "655" from the last check, so the reloaded cards have to pass
        // that filter.
        editor.Stage.RunUntil(() => loading.IsCompleted);
        Assert.Equal(["[655] Lot 31  (NO ERR)"], ReadCards());

        void AssertShown(string filter, params string[] cards)
        {
            editor.Fill(editor.FieldWithHint("Filter quests"), filter);
            editor.Wait();
            Assert.Equal(cards, ReadCards());
        }

        // Cards that the filter hides can still be among the views, so only shown ones count. The
        // first text of a card is its id, title and error count.
        IEnumerable<string> ReadCards() => editor.Stage.Views<CardView>().Where(card => card.IsShown()).Select(card => card.Words()[0]);
    }

    [Fact]
    public void The_selected_tab_and_the_create_button_stay_visible_if_many_quests_are_open()
    {
        using var editor = new EditorWindow(folder);
        ushort[] all = [.. editor.Selector.All.Select(quest => quest.Target.LocalID)];
        // Going back to the first quest at the end makes the tab bar scroll back over all the
        // other tabs.
        foreach (ushort quest in (IEnumerable<ushort>)[.. all, all[0]])
        {
            editor.Selector.Select(quest);
            editor.Wait();
            // Ids have at least three digits on the tabs, so an id of 55 would be looked up as
            // "[055]".
            TabView tab = editor.Stage.Views<TabView>().Single(view => view.Words().Any(words => words.StartsWith($"[{quest:000}]")));
            Assert.InRange(tab.ScreenPoint().X, 100, editor.Stage.Views<CreateQuestView>().Single().ScreenPoint().X);
        }

        Assert.InRange(editor.Stage.Views<CreateQuestView>().Single().ScreenPoint().X, 1800, 1920);
    }

    [Fact]
    public void Clicks_on_the_tab_bar_count_even_if_they_store_a_new_name_of_the_quest()
    {
        using var editor = new EditorWindow(folder);
        editor.Open(LampRound);

        editor.Fill("Name", "The Lamp Round of the Night Watch");
        // The name field still has the focus, so this one click must both store the name and
        // create the quest.
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());
        Assert.Equal(2, editor.Selector.Active.Count);

        editor.Fill("Name", "A Toll of Tea for the Night Watch");
        // The typed name is not stored yet, so the tab is still found under "New quest". The click
        // on its last button, which closes it, stores the name first and must still count.
        TabView tab = editor.Stage.Views<TabView>().Single(view => view.Words().Any(words => words.EndsWith("New quest")));
        editor.Click(tab.GetAllInChildren<ButtonView>().Last());
        Assert.Equal(LampRound, editor.Selector.Active.Single().Target.LocalID);
    }

    [Fact]
    public void Validation_errors_are_counted_and_a_click_on_one_shows_its_node()
    {
        using var editor = new EditorWindow(folder);
        editor.Open(LampRound);
        INodeViewModel node = editor.Editor.Nodes.Single(each => each.NodeType == NodeTypeEnum.Root);
        // The click opens the transition of the root, and choosing the canvas instead of a target
        // leaves it unconnected. This causes the two errors that are expected below.
        editor.Click(editor.Stage.Views<TransitionView>().Single(row => row.Transition == node.Transitions[0]).Socket);
        editor.SelectCanvas();
        editor.Click("Validate");
        // Moves the canvas far away, so that going to the node has to bring it back into view.
        editor.Editor.UpdatePosition(new(9000, 0));

        // The first error concerns the whole graph of the quest, so it has no node.
        editor.Click("Validation errors (2)");
        Assert.False(GoToNode().Interactable);
        editor.Click("Next");
        editor.Click(GoToNode());

        Assert.DoesNotContain("Go to the node", editor.Words());
        Assert.Equal(node, editor.Selected);
        editor.SelectCanvas();
        editor.Select(node);

        // The errors found earlier stay listed although their node is gone, so the button must now
        // be disabled for the second error too.
        editor.Click("Delete node");
        editor.Click("Validation errors (2)");
        editor.Click("Next");
        Assert.False(GoToNode().Interactable);

        editor.Click("Close");
        editor.ShowList();
        // The asterisk marks unsaved changes; the number comes from the same two errors.
        Assert.Contains("*[4600] The Lamp Round  (2 ERR)", editor.Words());

        // Searched again on each call, because the label is visible only while the window with the
        // errors is open.
        ButtonView GoToNode() => editor.Label("Go to the node").GetInParents<ButtonView>()!;
    }

    [Fact]
    public void The_node_of_a_warning_can_be_opened_in_a_narrow_window()
    {
        using var editor = new EditorWindow(folder);
        editor.Stage.Display.Resize(960, 480);
        editor.Open(655);

        editor.Click("Warnings (1)");
        editor.Click("Go to the node");

        Assert.IsType<AddSpawnNodeViewModel>(editor.Selected);
    }

    [Fact]
    public void The_card_of_a_quest_has_enough_space_for_the_numbers_of_errors_and_warnings()
    {
        using var editor = new EditorWindow(folder);
        // Puts findings straight into the model, which gives two-digit counts without having to
        // damage a quest in twelve ways.
        var found = editor.Get<Editing.IValidationsInfosModelInternal>();
        for (int i = 0; i < 12; i++)
        {
            found.AddError(new Finding(LampRound));
            found.AddWarning(new Finding(LampRound));
        }

        editor.Stage.Picture("quest-editor-list"); // fails if a text does not fit
        Assert.Equal(["Validation errors (12)", "Warnings (12)"], editor.CardOf(LampRound).Words()[^2..]);
    }

    [Fact]
    public void Markup_in_the_names_of_quests_and_nodes_is_shown_as_plain_text()
    {
        using var editor = new EditorWindow(folder);
        editor.Open(LampRound);
        editor.Fill("Name", "<color=red>Lamp");
        INodeViewModel node = editor.Editor.Nodes[0];
        editor.Select(node);
        editor.Fill("Name", "<b>Wait");
        // Leaving the field stores the name of the node before the card is read.
        editor.SelectCanvas();

        // The tab, the card of the node and the card in the list are separate texts, so each is
        // checked on its own.
        Assert.Contains("*[4600] <color=red>Lamp", editor.Words());
        Assert.Equal($"[{node.Stage}] <b>Wait", editor.Card(node).Words()[0]);
        editor.ShowList();
        Assert.StartsWith("*[4600] <color=red>Lamp  (", editor.CardOf(LampRound).Words()[0]);
    }

    [Fact]
    public void Colour_tags_in_the_message_of_a_warning_are_not_shown_as_text()
    {
        using var editor = new EditorWindow(folder);
        editor.Open(655);

        editor.Click("Warnings (1)");

        // Shows that the message is there at all; otherwise the check for missing tags would also
        // pass on an empty window.
        Assert.Contains(editor.Words(), words => words.Contains("[?]Forks:"));
        Assert.DoesNotContain(editor.Words(), words => words.Contains("<color"));
    }

    [Fact]
    public void If_an_event_cannot_be_deleted_the_message_lists_all_references_to_it()
    {
        using var editor = new EditorWindow(folder);
        editor.Stage.Display.Resize(1280, 720);
        // The word boundary keeps ids such as 110 from being counted as references to event 11.
        int waiting = Regex.Count(folder.Project, "\"EventID\": 11\\b");
        Inspector.EventView row = editor.Stage.Views<Inspector.EventView>().Single(each => each.Words().Contains("quest_activated"));

        editor.Click(row.GetInChildren<ButtonView>()!);
        string[] refusal = editor.Words().Single(words => words.StartsWith("Event \"quest_activated\" cannot be removed.")).Split("\r\n");
        Assert.EndsWith($"There are {waiting} external references on it", refusal[0]);
        // The first line is the refusal itself, and each further line names one reference.
        Assert.Equal(waiting, refusal.Length - 1);

        editor.Click("OK");
        Assert.DoesNotContain("OK", editor.Words());
        Assert.True(row.Exists());
    }

    [Fact]
    public void A_project_that_cannot_be_loaded_is_not_overwritten()
    {
        // Without its last 50 characters the JSON ends too early and cannot be parsed.
        string broken = folder.Project[..^50];
        File.WriteAllText(folder.ProjectFile, broken);
        using var editor = new EditorWindow(folder, opens: false);

        Assert.Contains(editor.Words(), words => words.StartsWith("The quests could not be loaded."));
        // Neither saving nor creating a quest may have an effect now, since an empty project would
        // otherwise replace the file.
        editor.Click("Save");
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());
        Assert.Equal(broken, folder.Project);
        Assert.Empty(editor.Selector.All);
    }

    /// <summary>
    /// Carries only the id of the quest, because the test that uses it looks at the counts and not
    /// at the messages.
    /// </summary>
    private sealed record Finding(ushort QuestID) : IValidationInfo
    {
        public string QuestName => "";
        public string Message => "";
    }
}
