namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IMainMenuViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> IsFilterObjectActive { get; }
    IReadOnlyModelItem<bool> IsSearchObjectActive { get; }
    IValidationInfoButtonViewModel ErrorsButtonViewModel { get; }
    IValidationInfoButtonViewModel WarningsButtonViewModel { get; }

    void Load();
    void Save();
    void Release();
    void Validate();
    void OnFilterChange(string filter);
    void OnSearchChange(string search);
    void SearchButtonNext();
    void SearchButtonPrew();
}

/// <summary>Provides the commands for the project, the filter for the list of quests, and the search for nodes in the open quest.</summary>
public sealed class MainMenuViewModel : NestedStateMachineViewModel<IEntryState>, IMainMenuViewModel
{
    private readonly Editing.ISelector selector;
    private readonly Editing.IEditor editor;
    private readonly UnsavedViewModel unsaved;
    private readonly ModelItem<bool> isFilterObjectActive = new(true);
    private readonly ModelItem<bool> isSearchObjectActive = new(false);
    private readonly ValidationInfoButtonViewModel errors = new("Validation errors");
    private readonly ValidationInfoButtonViewModel warnings = new("Warnings");

    public MainMenuViewModel(
        IReadOnlyNestedStateMachine stateMachine,
        Editing.ISelector selector,
        Editing.IEditor editor,
        Editing.IValidationInfosModel validationInfos,
        UnsavedViewModel unsaved)
        : base(stateMachine)
    {
        this.selector = selector;
        this.editor = editor;
        this.unsaved = unsaved;
        Bind(editor.Id, id =>
        {
            errors.Initialize(validationInfos.GetQuestErrors(id), editor.ShowValidationErrors);
            warnings.Initialize(validationInfos.GetQuestWarnings(id), editor.ShowValidationWarnings);
        });
        FollowScreen(stateMachine.CurrentState?.GetType());
    }

    public IReadOnlyModelItem<bool> IsFilterObjectActive => isFilterObjectActive;
    public IReadOnlyModelItem<bool> IsSearchObjectActive => isSearchObjectActive;
    public IValidationInfoButtonViewModel ErrorsButtonViewModel => errors;
    public IValidationInfoButtonViewModel WarningsButtonViewModel => warnings;

    public void Load() => unsaved.AskBeforeLoading();

    public void Save() => unsaved.AskBeforeSaving();

    public void Release() => unsaved.AskBeforeReleasing();

    public void Validate() => selector.Validate();

    public void OnFilterChange(string filter) => selector.OnFilterChange(filter);

    public void OnSearchChange(string search) => editor.OnSearchChange(search);

    public void SearchButtonNext() => editor.SearchButtonNext();

    public void SearchButtonPrew() => editor.SearchButtonPrew();

    protected override void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        base.StateMachine_OnStateChanged(fromState, toState, args);
        FollowScreen(toState);
    }

    private void FollowScreen(Type? state)
    {
        bool isEditor = state?.IsAssignableTo(typeof(Editing.IEditorEntryState)) == true;
        errors.UpdateAvailability(isEditor);
        warnings.UpdateAvailability(isEditor);
        isSearchObjectActive.Set(isEditor);

        // At the start no screen is open yet. The filter is already active, because the list of quests opens first.
        isFilterObjectActive.Set(state is null || state.IsAssignableTo(typeof(Editing.ISelectorEntryState)));
    }
}
