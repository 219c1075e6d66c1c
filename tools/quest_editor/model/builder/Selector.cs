/*
 * Wraps the project's quests for the editor and keeps track of which have tabs and which one is
 * selected. Creating and deleting go to the manager, whose add and remove notifications then
 * update the lists here, so the manager's list leads and `all` follows. Selecting a quest or
 * showing its validation messages goes through `Open`, which hands the quest to the editor and
 * switches the screen. Loading reads the manager first, then this selector, and validates at the
 * end.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

public sealed class Selector : ISelector
{
    private readonly IMainStateMachine stateMachine;
    private readonly INestedStateMachine windows;
    private readonly IHolder manager;
    private readonly IEditor editor;
    private readonly IData data;

    private readonly ModelItem<string?> filter = new(null);
    private readonly ModelItem<IQuest?> selected = new(null);
    private readonly ModelItemList<IQuest> all = [];
    private readonly ModelItemList<IQuest> active = [];

    /// <summary>
    /// Whether new quests open at once. True after loading, because quests that are added later have been created by the user.
    /// </summary>
    private bool opensNewQuests;

    /// <summary>
    /// Starts as a completed task, so the first call of `LoadAsync` begins reading.
    /// </summary>
    private Task loading = Task.CompletedTask;

    public Selector(IMainStateMachine stateMachine, INestedStateMachine windows, IHolder manager, IEditor editor, IData data)
    {
        this.stateMachine = stateMachine;
        this.windows = windows;
        this.manager = manager;
        this.editor = editor;
        this.data = data;

        manager.Quests.BindToAddItem(Manager_OnQuestAdded);
        manager.Quests.BindToRemoveItem(Manager_OnQuestRemoved);
    }

    public IReadOnlyModelItem<string?> Filter => filter;
    public IReadOnlyModelItem<IQuest?> Selected => selected;
    public IReadOnlyModelItemList<IQuest> All => all;
    public IReadOnlyModelItemList<IQuest> Active => active;

    public void Create() => manager.CreateQuest();

    public void Delete(ushort questID) => manager.DeleteQuest(questID);

    public void Select(ushort questID) => Open(questID, SwitchState.Edit);

    /// <summary>
    /// Does nothing when no quest is selected, so the state machine gets no needless event.
    /// </summary>
    public void Unselect()
    {
        if (selected.Value is null) return;

        selected.Set(null);
        stateMachine.Event(EditorState.OpenSelector);
    }

    public void SetActive(ushort questID) => Activate(Find(questID, $"Cannot set quest with id {questID} active"));

    public void SetInactive(ushort questID)
    {
        IQuest quest = Find(questID, $"Cannot set quest with id {questID} inactive");
        active.Remove(quest);
        if (selected.Value == quest) Unselect();
    }

    public void Save()
    {
        manager.Save();
        data.Save(this);
    }

    public void Release() => manager.Release();

    public void Load() => LoadAsync().ContinueWithCallbacks(onFinish: null, failure =>
    {
        Log.Exception(failure);
        windows.Event(new ErrorEventArgs($"The project could not be loaded. {failure.Message}"), requireTransition: false);
    });

    /// <summary>
    /// Callers that arrive during a load get the running task instead of starting a second one. A
    /// failed task also counts as completed, so loading can be tried again.
    /// </summary>
    public Task LoadAsync()
    {
        if (loading.IsCompleted) loading = ReadAsync();
        return loading;
    }

    public void Validate() => manager.Validate();

    public void QuestValidationErrors(ushort questID) => Open(questID, SwitchState.ValidationErrors);

    public void QuestValidationWarnings(ushort questID) => Open(questID, SwitchState.ValidationWarnings);

    public void OnFilterChange(string? filter) => this.filter.Set(filter);

    private async Task ReadAsync()
    {
        opensNewQuests = false;
        try
        {
            await data.LoadAsync(manager);
            await data.LoadAsync(this);
        }
        finally
        {
            // Reset even if reading fails, so that quests created afterwards still open. The
            // exception goes on to the caller, and validation is skipped.
            opensNewQuests = true;
        }

        Log.Info("Loading complete");
        Validate();
    }

    /// <summary>
    /// The lookup comes first, so an unknown id throws before any state changes. The editor
    /// receives the quest before the screen switches.
    /// </summary>
    private void Open(ushort questID, EventArgs screen)
    {
        IQuest quest = Find(questID, $"Cannot select quest with id {questID}");
        Activate(quest);
        selected.Set(quest);
        editor.LoadQuest(quest);
        stateMachine.Event(screen);
    }

    private void Activate(IQuest quest)
    {
        if (!active.Contains(quest)) active.Add(quest);
    }

    private IQuest Find(ushort questID, string purpose) => all.FirstOrDefault(quest => quest.Target.LocalID == questID)
        ?? throw new InvalidOperationException($"{purpose}. Specified quest does not exist");

    /// <summary>
    /// The wrapper must be in `all` before `Select` runs, because `Select` looks the quest up there
    /// by id.
    /// </summary>
    private void Manager_OnQuestAdded(Quests.IQuest quest)
    {
        all.Add(new Quest(quest, data.Stored));
        if (opensNewQuests) Select(quest.LocalID);
    }

    /// <summary>
    /// `SetInactive` finds the quest through `all`, so the wrapper leaves that list last. If the
    /// quest was selected, this also returns the user to the list of quests.
    /// </summary>
    private void Manager_OnQuestRemoved(Quests.IQuest quest)
    {
        IQuest removed = all.Single(each => each.Target == quest);
        SetInactive(quest.LocalID);
        removed.Dispose();
        all.Remove(removed);
    }
}
