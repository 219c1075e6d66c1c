/*
 * Checks the text fields of the panel: when input is stored, refused or discarded, how errors and
 * suggestions appear, and how the keyboard moves between fields. Each test begins in a newly
 * created quest and adds the nodes it needs. Filling a field only types into it and leaves it
 * focused, so a test must then end the editing, by a key, a click or saving, before the value is
 * checked and stored; Enter does this with Return. Fields are addressed by their index in
 * Controls, where 0 is the stage and 1 the name on an ordinary node, so a change in the panel's
 * layout shifts these numbers.
 */
using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

public sealed class FieldTests : IDisposable
{
    /// <summary>
    /// The common end of several messages. Label compares whole texts, so this must match the
    /// editor's wording exactly.
    /// </summary>
    private const string Form = "must contains only letters, numerics, low line symbol, and starts from letter";

    private readonly Folder folder = new();
    private readonly EditorWindow editor;

    public FieldTests()
    {
        editor = new EditorWindow(folder);
        // Opens an empty quest, so the nodes on the canvas are those that a test adds.
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());
    }

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void An_invalid_value_is_replaced_by_the_old_one_and_the_reason_is_shown()
    {
        // The index of the field in the panel, its old value, and the invalid input.
        (NodeTypeEnum Kind, string Command, Index Field, string OldValue, string Input, string Reason)[] cases =
        [
            (NodeTypeEnum.Root, "", 0, "-3", "twelve", "Quest stage must be an integer numeric"),
            (NodeTypeEnum.Root, "", 1, "Begins", "", "Node name cannot be empty"),
            (NodeTypeEnum.Menu, "", 2, "npc_1", "npc-1", $"Npc id {Form}"),
            (NodeTypeEnum.Menu, "", 3, "npc_1", "", "Text key cannot be empty"),
            (NodeTypeEnum.Battle, "", 2, "a1", "a", $"Entity id {Form}"),
            (NodeTypeEnum.BattleGen, "", 2, "9", "0", "Entity count must be positive"),
            (NodeTypeEnum.EnemyStats, "", 2, "a_1", "_a1", $"Entity id {Form}"),
            (NodeTypeEnum.EnemyStats, "", 3, "1", "2.5", "Entity count must be an integer numeric"),
            (NodeTypeEnum.ChangeHp, "", 2, "-15", "1.5", "Entity count must be an integer numeric"),
            (NodeTypeEnum.AddSpawn, "", 2, "chip", "", "Spawn id cannot be empty"),
            (NodeTypeEnum.AddSpawn, "", 3, "north9", "9north", $"Location id {Form}"),
            (NodeTypeEnum.AddSpawn, "", 4, "stands", "stands still", $"Behaviour key {Form}"),
            (NodeTypeEnum.AddSpawn, "", 6, "7", "-3", "Entity value must be positive"),
            (NodeTypeEnum.AddSpawn, "Add position", ^2, "7", "7.5", "X must be an integer numeric"),
            (NodeTypeEnum.RemoveSpawn, "", 2, "7", "ABC", $"Entity id {Form}"),
            (NodeTypeEnum.ChangeQuestlog, "", 2, "location_1", "1", $"Location id {Form}"),
            (NodeTypeEnum.ChangeQuestlog, "", 3, "title", "", "Quest name cannot be empty"),
            (NodeTypeEnum.ChangeQuestlog, "", 4, "description", "d", $"Quest description key {Form}"),
            (NodeTypeEnum.GotoLocation, "", 2, "location_1", "", "Entity id cannot be empty"),
            (NodeTypeEnum.GotoLocation, "", 4, "-7", "", "Y must be an integer numeric"),
            (NodeTypeEnum.UnlockLocation, "", 2, "location_1", "a b", $"Entity id {Form}"),
            (NodeTypeEnum.UnlockBuilding, "", 2, "Expedition", "7", $"Entity id {Form}"),
            (NodeTypeEnum.Random, "Add transition", 2, "30", "0", "Weight must be positive"),
            (NodeTypeEnum.GiveItems, "Add item", 2, "Iron_bar", "1a", $"Entity id {Form}"),
            (NodeTypeEnum.GiveItems, "Add item", 3, "2", "0", "Entity count must be positive"),
        ];

        // The field is an Index so that a case can also count from the end, as ^2 does for the X
        // of a position added at the bottom of the panel.
        foreach ((NodeTypeEnum kind, string command, Index place, string oldValue, string input, string reason) in cases)
        {
            editor.Select(editor.Add(kind));
            // Some fields exist only after an entry has been added, such as the key of an item.
            if (command != "") editor.Click(command);
            var field = (FieldView)editor.Controls[place];
            // Stores a valid value first, so that there is something to return to. On the root
            // node, "-3" is accepted as a stage, then "twelve" is refused and the field shows "-3"
            // again.
            Enter(field, oldValue);
            Assert.Equal((oldValue, false), (field.Text, field.IsRefused));

            Enter(field, input);
            Assert.Equal((oldValue, true), (field.Text, field.IsRefused));
            // The right edge of the message must lie in the rightmost 400 pixels of the 1920 pixel
            // window, so its end is not cut off.
            Assert.InRange(editor.Label(reason).ScreenPoint(1).X, 1520, 1920);
            // The mark and the message must disappear by themselves. Several cases expect the same
            // text, so a message left over from one could otherwise satisfy the next.
            editor.Stage.RunFor(3);
            Assert.False(field.IsRefused);
            Assert.DoesNotContain(reason, editor.Words());
        }
    }

    [Fact]
    public void Correcting_an_invalid_value_removes_the_error()
    {
        editor.Select(editor.Add(NodeTypeEnum.Menu));
        var person = (FieldView)editor.Controls[2];
        Enter(person, "npc-1");
        // Follows a fraction of a second after the refusal, when the mark would still be showing,
        // so it is the correction and not the passing of time that removes it.
        Enter(person, "npc_1");

        Assert.Equal(("npc_1", false), (person.Text, person.IsRefused));
    }

    [Fact]
    public void A_click_on_an_error_message_does_not_reach_the_control_behind_it()
    {
        var node = (INodeWithEntitiesViewModel)editor.Add(NodeTypeEnum.GiveItems);
        editor.Select(node);
        // Three items are needed: when the second is deleted, the third moves up into its row, so
        // a delete button is again at the same place for the second click.
        for (int i = 0; i < 3; i++) editor.Click("Add item");
        Inspector.EntityView second = editor.Stage.Views<Inspector.EntityView>().Where(row => row.IsShown()).ElementAt(1);
        // Keeps the point and not the button, because the first click removes that row.
        Vector2 deleteButton = second.GetInChildren<ButtonView>()!.ScreenPoint();

        // This click ends the editing, so the message appears only after it.
        editor.Fill((FieldView)editor.Controls[2], "1 cell");
        // Clicks a position, so the input goes to whatever is on top there. Here that is still the
        // button, and the item is deleted.
        editor.Stage.Click(deleteButton);
        editor.Stage.RunFor(0.5);
        Assert.Equal(2, node.Entities.Count);
        Assert.Contains($"Entity id {Form}", editor.Words());

        // Now the message covers the button. If the click went through, only one item would be
        // left.
        editor.Stage.Click(deleteButton);
        Assert.Equal(2, node.Entities.Count);
    }

    [Fact]
    public void Two_items_of_a_node_cannot_have_the_same_key()
    {
        editor.Select(editor.Add(NodeTypeEnum.GiveItems));
        editor.Click("Add item");
        editor.Click("Add item");
        // Each item takes two controls, its key and its count, so the second key is at index 4.
        var (first, second) = ((FieldView)editor.Controls[2], (FieldView)editor.Controls[4]);
        Enter(first, "Scrap");
        Enter(second, "Scrap");

        // The second field returns to its old value, which is empty because the item is new.
        Assert.Equal(("Scrap", ""), (first.Text, second.Text));
        Assert.Contains("Entity with id Scrap already exists", editor.Words());
    }

    [Fact]
    public void A_text_is_stored_when_the_user_presses_Return_or_clicks_elsewhere()
    {
        INodeViewModel first = editor.Add(NodeTypeEnum.Elementary);
        INodeViewModel second = editor.Add(NodeTypeEnum.Elementary);
        // Moves the second card away so that the two cannot cover each other when they are
        // clicked.
        editor.Stage.Drag(editor.Card(second).ScreenPoint(0.5f, 0.95f), new Vector2(300, 500));
        // Each action takes the focus from the name field in a different way. The key is also the
        // text that is typed, so every round stores a new value and a failure shows which way
        // caused it.
        Dictionary<string, Action> ways = new()
        {
            ["Return"] = () => editor.Stage.Press(Key.Return),
            ["another field"] = () => editor.Stage.Click(editor.Controls[0]),
            ["the sheet"] = editor.SelectCanvas,
            ["a node of the same kind"] = () => editor.Select(second),
            ["the menu of another node"] = () =>
            {
                editor.Stage.ClickRight(editor.Card(second).ScreenPoint(0.5f, 0.95f));
                editor.Stage.Press(Key.Escape);
                editor.Wait();
            },
            ["an error that has nothing to do with it"] = () =>
            {
                // Raises the error directly, because no input in this test would cause one. The
                // dialog takes the focus while the name is still being edited.
                editor.Get<INestedStateMachine>().Event(new Editing.ErrorEventArgs("The project could not be saved."));
                editor.Wait();
                editor.Click("OK");
            },
            ["the list of quests"] = () => editor.Click(editor.Stage.Views<SelectorTabView>().Single()),
        };
        foreach ((string transition, Action leave) in ways)
        {
            // Needed in every round, because some of the ways end with another selection.
            editor.Select(first);
            editor.Fill("Name", transition);
            leave();
            // The second name must stay null: when a click selects the other node, the text still
            // belongs to the node that was being edited.
            Assert.Equal((transition, null), (first.Name.Value, second.Name.Value));
        }
    }

    [Fact]
    public void Matching_keys_are_suggested_while_typing_and_can_be_selected_by_mouse_or_keyboard()
    {
        editor.Select(editor.Add(NodeTypeEnum.GiveItems));
        editor.Click("Add item");
        var item = (FieldView)editor.Controls[2];

        // The text stands in the middle of the expected key, so the suggestions must match more
        // than the beginning. Nothing ends the editing here, because the list belongs to the
        // focused field.
        editor.Fill(item, "worry");
        editor.Wait();
        editor.Stage.Picture("quest-editor-keys");
        Assert.Contains("questitem_worry_cell", editor.Words());
        Assert.DoesNotContain("questitem_medkit", editor.Words());
        editor.Stage.Click(editor.Stage.Views<KeyListView>().Single().ScreenPoint(0.5f, 0) + new Vector2(0, 2)); // the rim of the list
        // A click on the rim chooses nothing and must not end the editing, or the next click would
        // find no list.
        Assert.True(item.IsFocused);
        editor.Click("questitem_worry_cell");
        Assert.Equal(("questitem_worry_cell", false), (item.Text, item.IsFocused));

        editor.Fill(item, "questitem_medk");
        // Down marks the first suggestion and Return takes it, in place of the unfinished text.
        editor.Stage.Press(Key.Down);
        editor.Stage.Press(Key.Return);
        editor.Wait();
        Assert.Equal("questitem_medkit", item.Text);
        Assert.Empty(editor.Stage.Views<KeyListView>());
    }

    [Fact]
    public void Tab_stores_the_text_and_moves_to_the_next_field()
    {
        INodeViewModel node = editor.Add(NodeTypeEnum.Elementary);
        editor.Select(node);
        var (stage, name) = ((FieldView)editor.Controls[0], (FieldView)editor.Controls[1]);

        editor.Fill(stage, "70");
        editor.Stage.Press(Key.Tab);
        // The stage is already stored as the number 70 when the focus arrives in the name field.
        Assert.Equal((70, true), (node.Stage.Value, name.IsFocused));

        editor.Stage.Press(Key.Tab, shift: true);
        Assert.True(stage.IsFocused);
    }

    [Fact]
    public void The_panel_of_a_random_node_shows_the_target_of_each_weight()
    {
        INodeViewModel end = editor.Add(NodeTypeEnum.Exit);
        INodeViewModel dice = editor.Add(NodeTypeEnum.Random);
        editor.Select(dice);
        editor.Click("Add transition");
        Assert.Contains("no target yet", editor.Words());

        // Connects the nodes through the view model without a click, so the open panel must notice
        // the change by itself.
        dice.Transitions[0].Close(end);
        editor.Wait();
        editor.Stage.Picture("quest-editor-weights");
        Assert.Contains($"to #{end.ID} Exit", editor.Words());
    }

    [Fact]
    public void The_stage_of_a_released_node_cannot_be_changed()
    {
        INodeViewModel node = editor.Add(NodeTypeEnum.Elementary);
        editor.Select(node);
        editor.Click("Add transition");
        // Adds the condition without using the panel, so the panel of the node stays open for the
        // check below.
        editor.Selector.Selected.Value!.Target.Nodes[^1].Transitions[0].CreateCondition();
        editor.Click("Release");
        editor.Click("Lock them");
        // The stage is locked after the release, while the name can still be edited.
        Assert.Equal([false, true], editor.Controls.Select(field => field.IsInteractable));

        editor.Click("Set legacy");
        Assert.Contains("Legacy", editor.Card(node).Words());
    }

    [Fact]
    public void Save_includes_a_text_that_is_still_being_edited()
    {
        editor.Select(editor.Add(NodeTypeEnum.Battle));
        editor.Fill("Enemy id", "squad_of_the_last_second");
        // The field still has the focus here, so the click on Save must store the text before the
        // project is written.
        editor.Save();

        Assert.Contains("squad_of_the_last_second", folder.Project);
    }

    [Fact]
    public void Pressing_Escape_or_leaving_a_field_unchanged_changes_nothing()
    {
        editor.Select(editor.Add(NodeTypeEnum.GiveItems));
        editor.Click("Add item");
        // Marks all quests as saved, so that any change made by the loop shows in the last
        // assertion.
        editor.Save();
        foreach (Selectable field in editor.Controls)
        {
            string before = ((FieldView)field).Text;
            editor.Stage.Click(field);
            // Return without new text must not be treated as input. The key of the new item is
            // empty, which would be refused if it were checked.
            editor.Stage.Press(Key.Return);
            // This text would be valid as a name but not as a stage, key or count. Escape must
            // discard it in both cases, without an error.
            editor.Fill((FieldView)field, "7 wrong");
            editor.Stage.Press(Key.Escape);

            Assert.Equal((before, false), (((FieldView)field).Text, ((FieldView)field).IsRefused));
        }

        Assert.All(editor.Selector.All, quest => Assert.True(quest.Saved.Value));
    }

    /// <summary>
    /// Types a text and ends the editing with Return, which starts the check. The pause lets the
    /// field show the result before the caller reads it.
    /// </summary>
    private void Enter(FieldView field, string text)
    {
        editor.Fill(field, text);
        editor.Stage.Press(Key.Return);
        editor.Wait();
    }
}
