using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

public sealed class ConditionTests : IDisposable
{
    private readonly Folder folder = new();
    private readonly Desk desk;

    public ConditionTests()
    {
        desk = new Desk(folder);
        desk.Click(desk.Stage.Views<CreateQuestView>().Single());
    }

    public void Dispose()
    {
        desk.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_event_of_a_condition_determines_which_fields_can_be_edited()
    {
        // The values for each field. "-" means that the field must be disabled for this event.
        (string Event, string Id, string Sign, string Value, string Says)[] cases =
        [
            ("battle_win", "-", "-", "-", "battle_win is true"),
            ("location_entered", "location_craterlake", "-", "-", "location_craterlake is true"),
            ("squad_power_check", "-", ">=", "300", "squad_power_check >= 300"),
            ("quest_with_id_has_stage", "655", "<", "20", "655 < 20"),
        ];
        desk.Choose(desk.Add(NodeTypeEnum.Elementary));
        desk.Click("Add transition");
        ITransitionViewModel way = desk.Sheet.Nodes.Single().Transitions.Single();
        desk.Click(desk.Stage.Views<Inspector.TransitionInNodeView>().Single(row => row.IsShown()).Edit);
        desk.Click("Create condition");
        Assert.Equal([true, false, false, false], desk.Controls.Select(control => control.IsInteractable));

        foreach ((string name, string id, string sign, string value, string says) in cases)
        {
            desk.Click(desk.Controls[0]);
            desk.Click(name);
            Assert.Equal([true, id != "-", sign != "-", value != "-"], desk.Controls.Select(control => control.IsInteractable));
            Assert.Equal(["", ""], desk.Controls.OfType<FieldView>().Select(field => field.Text));

            if (id != "-") desk.Fill((FieldView)desk.Controls[1], id);
            if (sign != "-")
            {
                desk.Click(desk.Controls[2]);
                desk.Click(sign);
            }

            if (value != "-") desk.Fill((FieldView)desk.Controls[3], value);
            desk.Click("Conditions");
            Assert.Equal(says, way.ShortName.Value);
        }
    }

    [Fact]
    public void An_option_has_separate_lists_of_availability_and_visibility_conditions()
    {
        INodeViewModel talk = desk.Add(NodeTypeEnum.Menu);
        desk.Choose(talk);
        Assert.DoesNotContain("Options", desk.Words());
        desk.Click("Add option");
        desk.Click("Add option");
        Assert.Equal(["Long: None", "Short: None", "Long: None", "Short: None"], AnswersOf(talk).SelectMany(row => row.Words()));

        Open(0);
        Assert.Equal((0, 0), CountConditions());
        Assert.Contains("No availability conditions", desk.Words());
        Assert.Contains("No visibility conditions", desk.Words());
        foreach (string list in (string[])["availability", "visibility", "availability"]) desk.Click($"Create {list} condition");
        desk.Fill("Short key", "answer_short");
        Assert.Equal((2, 1), CountConditions());

        Open(1);
        Assert.Equal((0, 0), CountConditions());
        Open(0);
        Assert.Equal((2, 1), CountConditions());
        desk.Click(desk.Stage.Views<Inspector.ConditionView>().First(row => row.IsShown()).GetAllInChildren<ButtonView>().Single());
        Assert.Equal((1, 1), CountConditions());

        // The first transition belongs to this option, so it is deleted with it.
        Assert.Equal(["answer_short is true", "Invalid condition"], talk.Transitions.Select(way => way.ShortName.Value));
        desk.Click(AnswersOf(talk)[0].GetAllInChildren<ButtonView>().First(button => button != AnswersOf(talk)[0].Edit));
        Assert.Equal(["Invalid condition"], talk.Transitions.Select(way => way.ShortName.Value));
        Assert.Single(AnswersOf(talk));

        void Open(int answer) => desk.Click(AnswersOf(talk)[answer].Edit);
    }

    private Inspector.OptionInNodeView[] AnswersOf(INodeViewModel talk)
    {
        if (desk.Chosen != talk) desk.Choose(talk);
        return [.. desk.Stage.Views<Inspector.OptionInNodeView>().Where(row => row.IsShown())];
    }

    /// <summary>Returns the number of availability conditions and of visibility conditions.</summary>
    private (int, int) CountConditions()
    {
        float border =
            desk.Stage.Labels().Single(label => label.Text.Contains("isibility conditions", StringComparison.Ordinal)).ScreenPoint().Y;
        float[] rows = [.. desk.Stage.Views<Inspector.ConditionView>().Where(row => row.IsShown()).Select(row => row.ScreenPoint().Y)];
        return (rows.Count(y => y > border), rows.Count(y => y < border));
    }
}
