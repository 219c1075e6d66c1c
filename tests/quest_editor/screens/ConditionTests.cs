/*
 * Checks how conditions are edited in the panel: which fields an event enables, whether a long
 * list of events can be reached, and how an option keeps two kinds of conditions apart. Each test
 * works in a newly created quest, where it adds a node, selects it and opens a transition or an
 * option with its Edit button, which replaces the node's panel. Controls and the row helpers
 * search the window again on each call, so they follow these changes of panel. The results are
 * read from the window and from the ShortName of the transitions.
 */
using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

public sealed class ConditionTests : IDisposable
{
    private readonly Folder folder = new();
    private readonly EditorWindow editor;

    public ConditionTests()
    {
        editor = new EditorWindow(folder);
        // The new quest has no nodes, which the call of Nodes.Single() in the first test relies
        // on.
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());
    }

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_event_of_a_condition_determines_which_fields_can_be_edited()
    {
        // The values for each field. "-" means that the field must be disabled for this event.
        (string Event, string Id, string Sign, string Value, string Description)[] cases =
        [
            ("battle_win", "-", "-", "-", "battle_win is true"),
            ("location_entered", "location_craterlake", "-", "-", "location_craterlake is true"),
            ("squad_power_check", "-", ">=", "300", "squad_power_check >= 300"),
            ("quest_with_id_has_stage", "655", "<", "20", "655 < 20"),
        ];
        editor.Select(editor.Add(NodeTypeEnum.Elementary));
        editor.Click("Add transition");
        ITransitionViewModel transition = editor.Editor.Nodes.Single().Transitions.Single();
        editor.Click(editor.Stage.Views<Inspector.TransitionInNodeView>().Single(row => row.IsShown()).Edit);
        editor.Click("Create condition");
        // Until an event is chosen, only the event list itself can be used.
        Assert.Equal([true, false, false, false], editor.Controls.Select(control => control.IsInteractable));

        // All cases edit the same condition, so each one also tests the change from the event
        // before it.
        foreach ((string name, string id, string sign, string value, string description) in cases)
        {
            editor.Click(editor.Controls[0]);
            editor.Click(name);
            // For squad_power_check this expects [true, false, true, true]: event, id, sign and
            // value in the order of the panel.
            Assert.Equal([true, id != "-", sign != "-", value != "-"], editor.Controls.Select(control => control.IsInteractable));
            // Choosing an event must clear the old input. The 300 typed for squad_power_check must
            // be gone once quest_with_id_has_stage is chosen.
            Assert.Equal(["", ""], editor.Controls.OfType<FieldView>().Select(field => field.Text));

            if (id != "-") editor.Fill((FieldView)editor.Controls[1], id);
            if (sign != "-")
            {
                editor.Click(editor.Controls[2]);
                editor.Click(sign);
            }

            if (value != "-") editor.Fill((FieldView)editor.Controls[3], value);
            // Fill only types. Clicking the heading takes the focus from the field, which stores
            // the last value.
            editor.Click("Conditions");
            // Where an event takes an id, the description begins with the id and not with the
            // event: 655, < and 20 give "655 < 20".
            Assert.Equal(description, transition.ShortName.Value);
        }
    }

    [Fact]
    public void All_events_can_be_selected_in_a_low_window()
    {
        editor.Stage.Display.Resize(1280, 720);
        editor.Select(editor.Add(NodeTypeEnum.Elementary));
        editor.Click("Add transition");
        editor.Click(editor.Stage.Views<Inspector.TransitionInNodeView>().Single(row => row.IsShown()).Edit);
        editor.Click("Create condition");
        // The second condition puts the tested field below another one.
        editor.Click("Create condition");
        Dropdown second = editor.Stage.Views<Inspector.ConditionView>().Last(row => row.IsShown()).GetInChildren<Dropdown>()!;

        // The list of events is too high for the space above or below this field.
        editor.Click(second);
        editor.Click(editor.Editor.Events[0].Name.Value);
        Assert.Equal(editor.Editor.Events[0].Name.Value, second.Caption!.Text);

        editor.Click(second);
        // The wheel acts on what is under the mouse, so the pointer must be over the list. The
        // list is read only after the click that opens it.
        editor.Stage.Input.MovePointer(second.List!.ScreenPoint());
        editor.Stage.Input.TurnWheel(new(0, -20));
        editor.Wait();
        editor.Click(editor.Editor.Events[^1].Name.Value);
        Assert.Equal(editor.Editor.Events[^1].Name.Value, second.Caption.Text);
    }

    [Fact]
    public void An_option_has_separate_lists_of_availability_and_visibility_conditions()
    {
        INodeViewModel dialogue = editor.Add(NodeTypeEnum.Menu);
        editor.Select(dialogue);
        Assert.DoesNotContain("Options", editor.Words());
        editor.Click("Add option");
        editor.Click("Add option");
        Assert.Equal(["Long: None", "Short: None", "Long: None", "Short: None"], OptionsOf(dialogue).SelectMany(row => row.Words()));

        Open(0);
        Assert.Equal((0, 0), CountConditions());
        Assert.Contains("No availability conditions", editor.Words());
        Assert.Contains("No visibility conditions", editor.Words());
        // The kinds alternate, so the count (2, 1) shows that each condition joins its own list
        // and not simply the end of one.
        foreach (string list in (string[])["availability", "visibility", "availability"]) editor.Click($"Create {list} condition");
        editor.Fill("Short key", "answer_short");
        Assert.Equal((2, 1), CountConditions());

        // The second option must still be empty, and the first must keep its conditions after the
        // panel has changed twice.
        Open(1);
        Assert.Equal((0, 0), CountConditions());
        Open(0);
        Assert.Equal((2, 1), CountConditions());
        // A condition row has exactly one button, which deletes it. The first row is an
        // availability condition, so (2, 1) becomes (1, 1).
        editor.Click(editor.Stage.Views<Inspector.ConditionView>().First(row => row.IsShown()).GetAllInChildren<ButtonView>().Single());
        Assert.Equal((1, 1), CountConditions());

        // The first transition belongs to the first option, so the editor deletes both together.
        Assert.Equal(["answer_short is true", "Invalid condition"], dialogue.Transitions.Select(transition => transition.ShortName.Value));
        // A row has further buttons besides Edit, and the first of them deletes the option.
        editor.Click(OptionsOf(dialogue)[0].GetAllInChildren<ButtonView>().First(button => button != OptionsOf(dialogue)[0].Edit));
        Assert.Equal(["Invalid condition"], dialogue.Transitions.Select(transition => transition.ShortName.Value));
        Assert.Single(OptionsOf(dialogue));

        void Open(int option) => editor.Click(OptionsOf(dialogue)[option].Edit);
    }

    private Inspector.OptionInNodeView[] OptionsOf(INodeViewModel dialogue)
    {
        // Opening an option replaces the panel of the node, so the node is selected again before
        // its rows are read. Callers must not keep the array across such a change.
        if (editor.Selected != dialogue) editor.Select(dialogue);
        return [.. editor.Stage.Views<Inspector.OptionInNodeView>().Where(row => row.IsShown())];
    }

    /// <summary>Returns the number of availability conditions and of visibility conditions.</summary>
    private (int, int) CountConditions()
    {
        // The first letter is left out so that the text matches with a capital or a small V,
        // including "No visibility conditions". The buttons say "condition" and do not match.
        // Single throws unless exactly one label fits.
        float border =
            editor.Stage.Labels().Single(label => label.Text.Contains("isibility conditions", StringComparison.Ordinal)).ScreenPoint().Y;
        float[] rows = [.. editor.Stage.Views<Inspector.ConditionView>().Where(row => row.IsShown()).Select(row => row.ScreenPoint().Y)];
        // Y grows upwards and the availability list stands above this label. With the label at 500
        // and rows at 700, 600 and 300, the result is (2, 1).
        return (rows.Count(y => y > border), rows.Count(y => y < border));
    }
}
