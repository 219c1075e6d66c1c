/*
 * Checks each way in which work could be lost: closing, loading, deleting, releasing nodes, and
 * overwriting what others have saved. The constructor opens quest 655 in a fresh folder, so each
 * test starts without unsaved changes. A test then makes a change, triggers the action and answers
 * the confirmation. Closing is a request that the stage grants or refuses, so the tests read
 * WantsToQuit instead of losing the window. Saving continues over several frames, and what follows
 * from it is awaited with RunUntil before files are compared.
 */
namespace Cinderlot.QuestEditor.Tests;

/// <summary>Tests that unsaved changes are never lost without a confirmation.</summary>
public sealed class UnsavedTests : IDisposable
{
    /// <summary>
    /// The quest that the constructor opens; MoveNode and the changes of the name apply to it.
    /// </summary>
    private const ushort LotThirtyOne = 655;
    private const ushort DayOff = 5007;

    private readonly Folder folder = new();
    private readonly EditorWindow editor;

    public UnsavedTests()
    {
        editor = new EditorWindow(folder);
        editor.Selector.Select(LotThirtyOne);
        editor.Wait();
    }

    public void Dispose()
    {
        // The window still uses the folder, so it goes first.
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_confirmation_before_closing_lists_all_unsaved_changes()
    {
        (Action Change, string[] Named)[] cases =
        [
            (MoveNode, ["[655] Lot 31 (nodes moved)"]),
            (() => editor.Selector.Delete(DayOff), ["[655] Lot 31 (nodes moved)", "[5007] A Day Off (deleted)"]),
            (() => editor.Fill("Name", "Lot 32"), ["*[655] Lot 32", "[5007] A Day Off (deleted)"]),
            (() => editor.Get<Editing.IHolder>().DeleteEvent(EventID.SquadPowerCheck.LocalID),
                ["*[655] Lot 32", "[5007] A Day Off (deleted)", "Events"]),
        ];
        // The changes add up, because "Stay here" keeps them. The second list therefore still
        // names the moved nodes, and the new name in the third replaces that entry with one marked
        // by an asterisk.
        foreach ((Action change, string[] named) in cases)
        {
            change();
            editor.Stage.Close();
            editor.Wait();
            // The list is a single text, so this comparison also fails if a line is extra, missing
            // or in another place.
            Assert.Contains(string.Join('\n', named), editor.Words());
            editor.Click("Stay here");
        }
        Assert.False(editor.Stage.WantsToQuit);
    }

    [Fact]
    public void Scrolling_the_canvas_does_not_count_as_an_unsaved_change()
    {
        editor.Stage.Drag(new Vector2(30, 30), new Vector2(400, 300));
        // Makes sure that the drag has really moved the canvas; otherwise the test would prove
        // nothing.
        Assert.NotEqual(default, editor.Editor.Position.Value);

        editor.Stage.Close();

        Assert.True(editor.Stage.WantsToQuit);
    }

    [Fact]
    public void Save_in_the_confirmation_before_closing_saves_all_changes_before_the_window_closes()
    {
        MoveNode();
        Vector2 place = editor.Editor.Nodes[0].Position.Value;
        editor.Stage.ClickRight(new(700, 60)); // the open menu must not cover the confirmation
        editor.Wait();
        editor.Stage.Close();
        editor.Wait();
        Assert.False(editor.Stage.WantsToQuit);

        editor.Click("Save");
        // The window may close only when the save is complete, so the files can be read right
        // after this.
        editor.Stage.RunUntil(() => editor.Stage.WantsToQuit);

        using var nextDay = new EditorWindow(folder);
        nextDay.Selector.Select(LotThirtyOne);
        Assert.Equal(place, nextDay.Editor.Nodes[0].Position.Value);
    }

    [Theory]
    [InlineData("Stay here", false, false)]
    [InlineData("Discard", true, false)]
    [InlineData("Save", true, true)]
    public void Each_button_of_the_confirmation_does_what_its_label_says(string answer, bool leaves, bool saves)
    {
        string saved = folder.Project;
        editor.Fill("Name", "Lot 32"); // the field still has the focus when the window closes

        editor.Stage.Close();
        editor.Wait();
        Assert.False(editor.Stage.WantsToQuit);
        // Searched among the buttons of the confirmation only, because the main window has a
        // "Save" too.
        editor.Click(Answers().Single(button => button.Words()[0] == answer));
        // After "Stay here" nothing happens that could be awaited, so the state is checked at
        // once.
        if (leaves) editor.Stage.RunUntil(() => editor.Stage.WantsToQuit);

        Assert.Equal(leaves, editor.Stage.WantsToQuit);
        if (saves) Assert.Contains("Lot 32", folder.Project);
        else Assert.Equal(saved, folder.Project);
    }

    [Fact]
    public void The_window_stays_open_if_the_user_makes_changes_while_it_saves()
    {
        editor.Fill("Name", "Lot 32");
        editor.Stage.Close();
        editor.Wait();
        var data = editor.Get<Editing.IData>();
        object before = data.StoredLayout.Value;
        // Called directly instead of by a click, so that the new name below is set before the
        // stage runs on and the save can finish.
        editor.Get<UnsavedViewModel>().Save();
        editor.Selector.Selected.Value!.Target.Name.Set("Lot 33");
        // Waits until the first save is stored, recognised by a new layout object and the older
        // name "Lot 32". Only then is it certain that the window had its chance to close.
        editor.Stage.RunUntil(() => data.StoredLayout.Value != before && data.Stored.Value!.Quests.Any(quest => quest.Name == "Lot 32"));
        editor.Wait();

        // Stores the later change too. The earlier request to close must not be carried out by
        // this save.
        editor.Save();

        Assert.False(editor.Stage.WantsToQuit);
        Assert.Contains("Lot 33", folder.Project);
    }

    [Fact]
    public void A_failed_save_is_reported_while_the_confirmation_is_open()
    {
        editor.Fill("Name", "Lot 32");
        editor.Stage.Close();
        editor.Wait();

        // Raises the event of a failed save directly, so no real file error is needed.
        editor.Get<INestedStateMachine>().Event(new Editing.ErrorEventArgs("The project could not be saved."));
        editor.Wait();

        Assert.Contains("The project could not be saved.", editor.Words());
        editor.Click("OK");
        // After the message is dismissed, the editor must accept input again and not stay blocked
        // by the confirmation below it.
        Assert.True(editor.Editor.IsInteractive.Value);
    }

    [Fact]
    public void A_text_below_an_error_message_is_stored_before_the_window_closes()
    {
        // The text is still only in the field when the message covers it. Closing has to store it
        // first, since otherwise there would seem to be nothing to confirm.
        editor.Fill("Name", "Lot 32");
        editor.Get<INestedStateMachine>().Event(new Editing.ErrorEventArgs("The project could not be loaded."));
        editor.Wait();

        editor.Stage.Close();
        editor.Wait();

        Assert.False(editor.Stage.WantsToQuit);
        Assert.Contains("*[655] Lot 32", editor.Words());
    }

    /// <summary>
    /// In the first case the other version is readable, so the changed quest is named. In the
    /// second a merge marker breaks the JSON, so only the file can be named.
    /// </summary>
    [Theory]
    [InlineData("\"A Day Off\"", "\"A Day On\"", "[5007] A Day On")]
    [InlineData("\"Quests\"", "<<<<<<< HEAD", "QuestProject.json (cannot be read now)")]
    public void Changes_of_other_users_are_not_overwritten_without_confirmation(string before, string after, string named)
    {
        string theirs = folder.Project.Replace(before, after);
        File.WriteAllText(folder.ProjectFile, theirs);
        editor.Fill("Name", "Lot 32");

        editor.Click("Save");
        Assert.Contains(editor.Words(), words => words.Contains(named));
        editor.Click("Stay here");
        editor.Stage.Close();
        editor.Wait();
        // The last button saves. This path must ask about the foreign changes as well, and not
        // only the command in the main window.
        editor.Click(Answers().Last());
        Assert.Contains(editor.Words(), words => words.Contains(named));
        Assert.Equal(theirs, folder.Project);

        // One answer both overwrites the file and completes the pending request to close.
        editor.Click("Overwrite them");
        editor.Stage.RunUntil(() => editor.Stage.WantsToQuit);
        Assert.Contains("Lot 32", folder.Project);
        Assert.DoesNotContain(after, folder.Project);
    }

    [Fact]
    public void A_file_that_another_program_has_locked_is_not_overwritten_without_confirmation()
    {
        using FileStream other = File.Open(folder.ProjectFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

        // The other stream shares nothing, so the editor cannot read the file to compare it and
        // has to ask.
        editor.Click("Save");

        Assert.Contains("QuestProject.json (cannot be read now)", editor.Words());
    }

    [Fact]
    public void Positions_that_other_users_have_changed_are_not_overwritten_without_confirmation()
    {
        // This file holds the positions of the nodes, apart from the project file with the
        // contents of the quests.
        string file = folder.Files.Single(file => file.EndsWith("QuestEditorProject.json"));
        MoveNode();
        editor.Save();
        // Waits until the editor regards the new positions as stored; before that, the next save
        // would still have something of its own to write.
        editor.Stage.RunUntil(() => !editor.Get<Editing.IData>().HasMovedNodes(editor.Selector.Selected.Value!));
        editor.Click("Save"); // the user's own changes in the file need no confirmation
        Assert.DoesNotContain(editor.Stage.Views<UnsavedView>(), window => window.IsShown());

        // A second window on the same folder plays the other user. It moves a node of a different
        // quest, so the two changes do not concern the same node.
        using (var other = new EditorWindow(folder))
        {
            other.Selector.Select(DayOff);
            other.Editor.Nodes[0].UpdatePosition(new(1234, 0));
            other.Save();
        }
        string theirs = File.ReadAllText(file);
        // Confirms that the foreign position has reached the file before the conflict is tested.
        Assert.Contains("1234", theirs);

        editor.Click("Save");
        Assert.Contains("[5007] A Day Off (nodes moved)", editor.Words());
        editor.Click("Stay here");
        Assert.Equal(theirs, File.ReadAllText(file));
    }

    [Fact]
    public void Load_discards_unsaved_changes_after_confirmation()
    {
        int quests = editor.Selector.All.Count;
        editor.Click(editor.Stage.Views<CreateQuestView>().Single());

        editor.Click("Load");
        // There is no "Save" here, unlike in the confirmation before closing.
        Assert.Equal(["Stay here", "Discard"], Answers().Select(button => button.Words()[0]));
        editor.Click("Discard");
        // The created quest disappears once the project is loaded again, so the old count marks
        // the end of loading.
        editor.Stage.RunUntil(() => editor.Selector.All.Count == quests);

        Assert.All(editor.Selector.All, quest => Assert.True(quest.Saved.Value));
    }

    [Fact]
    public void A_quest_with_nodes_is_deleted_only_after_confirmation()
    {
        int nodes = editor.Selector.All.Single(quest => quest.Target.LocalID == DayOff).Nodes.Count;
        editor.ShowList();
        // The filter leaves the card of this quest in the list, where its button can be reached.
        editor.Fill(editor.FieldWithHint("Filter quests"), $"{DayOff}");
        editor.Wait();

        // The check at the start of the second round proves that "Stay here" has kept the quest.
        foreach (string answer in (string[])["Stay here", "Delete it"])
        {
            Assert.Contains(editor.Selector.All, quest => quest.Target.LocalID == DayOff);
            editor.Click(editor.CardOf(DayOff).GetAllInChildren<ButtonView>().Last());
            Assert.Contains($"[5007] A Day Off ({nodes} nodes)", editor.Words());
            editor.Click(answer);
        }

        Assert.DoesNotContain(editor.Selector.All, quest => quest.Target.LocalID == DayOff);
    }

    [Fact]
    public void Nodes_are_released_only_after_confirmation()
    {
        // Only this quest stays visible, so the release concerns its nodes alone.
        foreach (Editing.IQuest quest in editor.Selector.All) quest.SetHidden(quest.Target.LocalID != DayOff);
        Editing.IQuest shown = editor.Selector.All.Single(quest => !quest.IsHidden.Value);
        editor.ShowList();

        editor.Click("Release");
        editor.Stage.Picture("quest-editor-release"); // fails if a text does not fit
        Assert.Contains(editor.Words(), words => words.StartsWith("[5007] A Day Off ("));
        editor.Click("Stay here");
        // Nodes become read-only by the release, so none may be locked after it was declined.
        Assert.DoesNotContain(shown.Nodes, node => node.ReadOnly.Value);

        editor.Click("Release");
        editor.Click("Lock them");
        Assert.Contains(shown.Nodes, node => node.ReadOnly.Value);
    }

    /// <summary>
    /// Hidden buttons are left out, because the same window offers different answers depending on
    /// the action. Single requires exactly one such window.
    /// </summary>
    private IEnumerable<ButtonView> Answers() =>
        editor.Stage.Views<UnsavedView>().Single().GetAllInChildren<ButtonView>().Where(button => button.IsShown());

    private void MoveNode()
    {
        Vector2 before = editor.Editor.Nodes[0].Position.Value;
        Vector2 head = editor.Card(editor.Editor.Nodes[0]).ScreenPoint(0.5f, 0.95f);
        editor.Stage.Drag(head, head + new Vector2(0, -40));
        // Selects the canvas again, so that "Name" in the tests means the field of the quest and
        // not that of the node.
        editor.SelectCanvas();
        // Guards the tests that rely on a change: a drag that misses the card would leave nothing
        // unsaved.
        Assert.NotEqual(before, editor.Editor.Nodes[0].Position.Value);
    }
}
