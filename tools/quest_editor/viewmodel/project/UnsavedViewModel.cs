using Project = Data.Project;

namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Asks for confirmation before an action discards changes, deletes a quest or locks nodes.</summary>
public sealed class UnsavedViewModel(INestedStateMachine windows, Editing.ISelector selector, Editing.IHolder project, Editing.IData data)
    : NestedStateMachineViewModel<Editing.IUnsavedState>(windows)
{
    private readonly ModelItem<string[]> changes = new([]);
    private readonly ModelItem<UnsavedQuestion> question = new(UnsavedQuestion.Leave);
    private readonly BindingGroup saving = new();
    private Action confirmedAction = () => { };

    /// <summary>Describes the changes that the action would discard, or the nodes that it would delete or lock.</summary>
    public IReadOnlyModelItem<string[]> Changes => changes;

    public IReadOnlyModelItem<UnsavedQuestion> Question => question;

    /// <summary>
    /// Returns true if there are no unsaved changes. Otherwise, asks for confirmation, and then calls <paramref name="leave"/>.
    /// </summary>
    public bool AskBeforeLeaving(Action leave)
    {
        string[] found = FindChanges();
        if (found.Length == 0) return true;
        Ask(UnsavedQuestion.Leave, found, leave);
        return false;
    }

    /// <summary>Loads the last saved project. If there are unsaved changes, asks for confirmation first.</summary>
    public void AskBeforeLoading()
    {
        string[] found = FindChanges();
        if (found.Length > 0) Ask(UnsavedQuestion.Load, found, selector.Load);
        else selector.Load();
    }

    /// <summary>Saves the project. If another program has changed the files, asks for confirmation first.</summary>
    public void AskBeforeSaving() => AskBeforeSaving(selector.Save);

    /// <summary>Deletes the quest. If the quest has nodes, asks for confirmation first.</summary>
    public void AskBeforeDeleting(ushort questID)
    {
        Editing.IQuest quest = selector.All.Single(quest => quest.Target.LocalID == questID);

        // If the quest cannot be deleted, show the error at once instead of asking first.
        if (quest.Nodes.Count == 0 || !project.CanDeleteQuest(questID)) selector.Delete(questID);
        else Ask(UnsavedQuestion.Delete, [DescribeNodes(quest.Target, quest.Nodes.Count)], () => selector.Delete(questID));
    }

    /// <summary>Asks for confirmation, and then locks the nodes at which players can wait in the game.</summary>
    public void AskBeforeReleasing()
    {
        string[] found =
        [
            .. from quest in project.Quests
               let count = project.FindUnreleased(quest).Count()
               where count > 0
               select DescribeNodes(quest, count),
        ];
        if (found.Length > 0) Ask(UnsavedQuestion.Release, found, selector.Release);
    }

    public void Stay() => windows.Event(ClosableState.CloseButton);

    public void Discard()
    {
        Stay();
        confirmedAction();
    }

    public void Save()
    {
        Stay();
        Action leave = confirmedAction;
        AskBeforeSaving(() => SaveAndLeave(leave));
    }

    /// <summary>Stops waiting for the save if an error window opens, so that a later save does not close the editor.</summary>
    protected override void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        base.StateMachine_OnStateChanged(fromState, toState, args);
        if (toState == typeof(Editing.ErrorState)) saving.Dispose();
    }

    private void AskBeforeSaving(Action save)
    {
        string[] found = FindExternalChanges();
        if (found.Length > 0) Ask(UnsavedQuestion.Overwrite, found, save);
        else save();
    }

    private void SaveAndLeave(Action leave)
    {
        object? project = data.Stored.Value;
        object places = data.StoredLayout.Value;
        selector.Save();
        saving.Dispose();
        saving.FollowAll([data.Stored, data.StoredLayout], () =>
        {
            if (data.Stored.Value == project || data.StoredLayout.Value == places) return;

            // Stop waiting for further saves. If the user has made new changes in the meantime, the editor stays open, and later saves must
            // not close it.
            saving.Dispose();
            if (FindChanges().Length == 0) leave();
        });
    }

    private static string DescribeNodes(IQuest quest, int count) =>
        $"[{quest.LocalID:000}] {quest.Name} ({count} {(count == 1 ? "node" : "nodes")})";

    /// <summary>Lists the unsaved changes.</summary>
    private string[] FindChanges()
    {
        // If the files could not be read, the editor contains no project whose changes could be lost.
        if (data.Stored.Value is not { } stored) return [];

        return
        [
            .. selector.All.Where(quest => !quest.Saved.Value).Select(quest => $"*[{quest.Target.LocalID:000}] {quest.Target.Name}"),
            .. from quest in selector.All
               where quest.Saved.Value && data.HasMovedNodes(quest)
               select $"[{quest.Target.LocalID:000}] {quest.Target.Name} (nodes moved)",
            .. from quest in stored.Quests
               where selector.All.All(loaded => loaded.Target.LocalID != quest.LocalID)
               select $"[{quest.LocalID:000}] {quest.Name} (deleted)",
            .. ProjectWriter.Write(project).Events.Equals(stored.Events) ? Array.Empty<string>() : ["Events"],
        ];
    }

    /// <summary>Describes the changes in the two files since this editor last read or wrote them.</summary>
    private string[] FindExternalChanges() => data.Stored.Value is not { } known
        ? []
        :
        [
            .. Find("QuestProject.json", () => FindChangedQuests(known)),
            .. Find("QuestEditorProject.json", () => FindExternalMoves(known)),
        ];

    private static string[] Find(string file, Func<string[]> find)
    {
        try
        {
            return find();
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            // The file can be invalid for a while, for example until a merge conflict has been resolved, or another program can lock it.
            return [$"{file} (cannot be read now)"];
        }
    }

    private string[] FindChangedQuests(Project known) => data.ReadExternalChange() is not { } changed
        ? []
        :
        [
            .. changed.Quests.Except(known.Quests).Select(quest => $"[{quest.LocalID:000}] {quest.Name}"),
            .. known.Quests.ExceptBy(changed.Quests.Select(quest => quest.LocalID), quest => quest.LocalID)
                .Select(quest => $"[{quest.LocalID:000}] {quest.Name} (deleted)"),
            .. changed.Events.Equals(known.Events) ? Array.Empty<string>() : ["Events"],
        ];

    private string[] FindExternalMoves(Project known)
    {
        ushort[] moved = data.FindExternalMoves();
        return
        [
            .. from quest in known.Quests
               where moved.Any(id => id == quest.LocalID)
               select $"[{quest.LocalID:000}] {quest.Name} (nodes moved)",
        ];
    }

    private void Ask(UnsavedQuestion question, string[] found, Action confirmedAction)
    {
        this.confirmedAction = confirmedAction;
        this.question.Set(question);
        changes.Set(found);

        // Close the open window first, because only the screens below it can open the question.
        windows.Event(ClosableState.CloseButton, requireTransition: false);
        windows.Event(Editing.EntryState.Unsaved, requireTransition: false);
    }
}
