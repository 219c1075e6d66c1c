namespace Cinderlot.QuestEditor.Tests;

/// <summary>Tests that unsaved changes are never lost without a confirmation.</summary>
public sealed class UnsavedTests : IDisposable
{
    private const ushort LotThirtyOne = 655;
    private const ushort DayOff = 5007;

    private readonly Folder folder = new();
    private readonly Desk desk;

    public UnsavedTests()
    {
        desk = new Desk(folder);
        desk.Selector.Select(LotThirtyOne);
        desk.Rest();
    }

    public void Dispose()
    {
        desk.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_confirmation_lists_all_unsaved_changes()
    {
        (Action Change, string[] Named)[] cases =
        [
            (MoveNode, ["[655] Lot 31 (nodes moved)"]),
            (() => desk.Selector.Delete(DayOff), ["[655] Lot 31 (nodes moved)", "[5007] A Day Off (deleted)"]),
            (() => desk.Fill("Name", "Lot 32"), ["*[655] Lot 32", "[5007] A Day Off (deleted)"]),
            (() => desk.Get<Editing.IHolder>().DeleteEvent(EventID.SquadPowerCheck.LocalID),
                ["*[655] Lot 32", "[5007] A Day Off (deleted)", "Events"]),
        ];
        foreach ((Action change, string[] named) in cases)
        {
            change();
            desk.Stage.Close();
            desk.Rest();
            Assert.Contains(string.Join('\n', named), desk.Words());
            desk.Click("Stay here");
        }
        Assert.False(desk.Stage.WantsToQuit);
    }

    [Fact]
    public void Scrolling_the_canvas_does_not_count_as_a_change()
    {
        desk.Stage.Drag(new Vector2(30, 30), new Vector2(400, 300));
        Assert.NotEqual(default, desk.Sheet.Position.Value);

        desk.Stage.Close();

        Assert.True(desk.Stage.WantsToQuit);
    }

    [Fact]
    public void The_window_closes_after_everything_has_been_saved()
    {
        MoveNode();
        Vector2 place = desk.Sheet.Nodes[0].Position.Value;
        desk.Stage.ClickRight(new(700, 60)); // the open menu must not cover the confirmation
        desk.Rest();
        desk.Stage.Close();
        desk.Rest();
        Assert.False(desk.Stage.WantsToQuit);

        desk.Click("Save");
        desk.Stage.RunUntil(() => desk.Stage.WantsToQuit);

        using var nextDay = new Desk(folder);
        nextDay.Selector.Select(LotThirtyOne);
        Assert.Equal(place, nextDay.Sheet.Nodes[0].Position.Value);
    }

    [Theory]
    [InlineData("Stay here", false, false)]
    [InlineData("Discard", true, false)]
    [InlineData("Save", true, true)]
    public void Each_button_of_the_confirmation_does_what_its_label_says(string answer, bool leaves, bool saves)
    {
        string saved = folder.Project;
        desk.Fill("Name", "Lot 32"); // the field still has the focus when the window closes

        desk.Stage.Close();
        desk.Rest();
        Assert.False(desk.Stage.WantsToQuit);
        desk.Click(Answers().Single(button => button.Words()[0] == answer));
        if (leaves) desk.Stage.RunUntil(() => desk.Stage.WantsToQuit);

        Assert.Equal(leaves, desk.Stage.WantsToQuit);
        if (saves) Assert.Contains("Lot 32", folder.Project);
        else Assert.Equal(saved, folder.Project);
    }

    [Fact]
    public void The_window_stays_open_if_the_user_makes_changes_while_it_saves()
    {
        desk.Fill("Name", "Lot 32");
        desk.Stage.Close();
        desk.Rest();
        var data = desk.Get<Editing.IData>();
        object before = data.StoredLayout.Value;
        desk.Get<IUnsavedViewModel>().Save();
        desk.Selector.Selected.Value!.Target.Name.Set("Lot 33");
        desk.Stage.RunUntil(() => data.StoredLayout.Value != before && data.Stored.Value!.Quests.Any(quest => quest.Name == "Lot 32"));
        desk.Rest();

        desk.Save();

        Assert.False(desk.Stage.WantsToQuit);
        Assert.Contains("Lot 33", folder.Project);
    }

    [Fact]
    public void A_failed_save_is_reported_while_the_confirmation_is_open()
    {
        desk.Fill("Name", "Lot 32");
        desk.Stage.Close();
        desk.Rest();

        desk.Get<INestedStateMachine>().Event(new Editing.ErrorEventArgs("The project could not be saved."));
        desk.Rest();

        Assert.Contains("The project could not be saved.", desk.Words());
        desk.Click("OK");
        Assert.True(desk.Sheet.IsInteractive.Value);
    }

    [Theory]
    [InlineData("\"A Day Off\"", "\"A Day On\"", "[5007] A Day On")]
    [InlineData("\"Quests\"", "<<<<<<< HEAD", "QuestProject.json (cannot be read now)")]
    public void Changes_of_other_users_are_not_overwritten_without_confirmation(string before, string after, string named)
    {
        string theirs = folder.Project.Replace(before, after);
        File.WriteAllText(folder.ProjectFile, theirs);
        desk.Fill("Name", "Lot 32");

        desk.Click("Save");
        Assert.Contains(desk.Words(), words => words.Contains(named));
        desk.Click("Stay here");
        desk.Stage.Close();
        desk.Rest();
        desk.Click(Answers().Last());
        Assert.Contains(desk.Words(), words => words.Contains(named));
        Assert.Equal(theirs, folder.Project);

        desk.Click("Overwrite them");
        desk.Stage.RunUntil(() => desk.Stage.WantsToQuit);
        Assert.Contains("Lot 32", folder.Project);
        Assert.DoesNotContain(after, folder.Project);
    }

    [Fact]
    public void Positions_that_other_users_have_changed_are_not_overwritten_without_confirmation()
    {
        string file = folder.Files.Single(file => file.EndsWith("QuestEditorProject.json"));
        MoveNode();
        desk.Save();
        desk.Stage.RunUntil(() => !desk.Get<Editing.IData>().HasMovedNodes(desk.Selector.Selected.Value!));
        desk.Click("Save"); // the user's own changes in the file need no confirmation
        Assert.DoesNotContain(desk.Stage.Views<UnsavedView>(), window => window.IsShown());

        using (var other = new Desk(folder))
        {
            other.Selector.Select(DayOff);
            other.Sheet.Nodes[0].UpdatePosition(new(1234, 0));
            other.Save();
        }
        string theirs = File.ReadAllText(file);
        Assert.Contains("1234", theirs);

        desk.Click("Save");
        Assert.Contains("[5007] A Day Off (nodes moved)", desk.Words());
        desk.Click("Stay here");
        Assert.Equal(theirs, File.ReadAllText(file));
    }

    [Fact]
    public void Load_discards_unsaved_changes_after_confirmation()
    {
        int quests = desk.Selector.All.Count;
        desk.Click(desk.Stage.Views<CreateQuestView>().Single());

        desk.Click("Load");
        Assert.Equal(["Stay here", "Discard"], Answers().Select(button => button.Words()[0]));
        desk.Click("Discard");
        desk.Stage.RunUntil(() => desk.Selector.All.Count == quests);

        Assert.All(desk.Selector.All, quest => Assert.True(quest.Saved.Value));
    }

    [Fact]
    public void A_quest_with_nodes_is_deleted_only_after_confirmation()
    {
        int nodes = desk.Selector.All.Single(quest => quest.Target.LocalID == DayOff).Nodes.Count;
        desk.ShowList();
        desk.Fill(desk.Hinted("Filter quests"), $"{DayOff}");
        desk.Rest();

        foreach (string answer in (string[])["Stay here", "Delete it"])
        {
            Assert.Contains(desk.Selector.All, quest => quest.Target.LocalID == DayOff);
            desk.Click(desk.CardOf(DayOff).GetAllInChildren<ButtonView>().Last());
            Assert.Contains($"[5007] A Day Off ({nodes} nodes)", desk.Words());
            desk.Click(answer);
        }

        Assert.DoesNotContain(desk.Selector.All, quest => quest.Target.LocalID == DayOff);
    }

    [Fact]
    public void Nodes_are_released_only_after_confirmation()
    {
        foreach (Editing.IQuest quest in desk.Selector.All) quest.SetHidden(quest.Target.LocalID != DayOff);
        Editing.IQuest shown = desk.Selector.All.Single(quest => !quest.IsHidden.Value);
        desk.ShowList();

        desk.Click("Release");
        desk.Stage.Picture("quest-editor-release"); // fails if a text does not fit
        Assert.Contains(desk.Words(), words => words.StartsWith("[5007] A Day Off ("));
        desk.Click("Stay here");
        Assert.DoesNotContain(shown.Nodes, node => node.ReadOnly.Value);

        desk.Click("Release");
        desk.Click("Lock them");
        Assert.Contains(shown.Nodes, node => node.ReadOnly.Value);
    }

    private IEnumerable<ButtonView> Answers() =>
        desk.Stage.Views<UnsavedView>().Single().GetAllInChildren<ButtonView>().Where(button => button.IsShown());

    private void MoveNode()
    {
        Vector2 before = desk.Sheet.Nodes[0].Position.Value;
        Vector2 head = desk.Card(desk.Sheet.Nodes[0]).ScreenPoint(0.5f, 0.95f);
        desk.Stage.Drag(head, head + new Vector2(0, -40));
        desk.ChooseSheet();
        Assert.NotEqual(before, desk.Sheet.Nodes[0].Position.Value);
    }
}
