namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IUnsavedViewModel : IInteractableViewModel
{
    /// <summary>What would be lost.</summary>
    IReadOnlyModelItem<string[]> Quests { get; }

    /// <summary>False when the question is whether to go back to what was saved.</summary>
    IReadOnlyModelItem<bool> CanSave { get; }

    /// <summary>True when nothing would be lost. Else the designer is asked, and if he so decides, he leaves later.</summary>
    bool AskBeforeLeaving(Action leave);

    /// <summary>Loads what was last saved, if the designer has nothing against it.</summary>
    void AskBeforeLoading();

    void Stay();
    void ThrowAway();
    void Save();
}

/// <summary>Stands between the designer and the loss of a day's work.</summary>
public sealed class UnsavedViewModel(INestedStateMachine windows, Editing.ISelector selector)
    : NestedStateMachineViewModel<Editing.IUnsavedState>(windows), IUnsavedViewModel
{
    private readonly ModelItem<string[]> quests = new([]);
    private readonly ModelItem<bool> canSave = new(true);
    private readonly BindingGroup saving = new();
    private Action leave = () => { };

    public IReadOnlyModelItem<string[]> Quests => quests;

    public IReadOnlyModelItem<bool> CanSave => canSave;

    private Editing.IQuest[] Unsaved => [.. selector.All.Where(quest => !quest.Saved.Value)];

    public bool AskBeforeLeaving(Action leave)
    {
        if (Unsaved.Length == 0) return true;
        Ask(leave, canSave: true);
        return false;
    }

    public void AskBeforeLoading()
    {
        if (Unsaved.Length > 0) Ask(selector.Load, canSave: false);
        else selector.Load();
    }

    public void Stay() => windows.Event(ClosableState.CloseButton);

    public void ThrowAway()
    {
        Stay();
        leave();
    }

    public void Save()
    {
        Stay();
        selector.Save();
        saving.Dispose();
        saving.FollowAll(selector.All.Select(quest => quest.Saved), () =>
        {
            if (Unsaved.Length > 0) return;
            saving.Dispose();
            leave();
        });
    }

    /// <summary>A save that fails opens the error window, and the designer stays.</summary>
    protected override void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        base.StateMachine_OnStateChanged(fromState, toState, args);
        if (toState == typeof(Editing.ErrorState)) saving.Dispose();
    }

    private void Ask(Action leave, bool canSave)
    {
        this.leave = leave;
        this.canSave.Set(canSave);
        quests.Set([.. Unsaved.Select(quest => $"*[{quest.Target.LocalID:000}] {quest.Target.Name}")]);

        // A window that is open closes first.
        windows.Event(ClosableState.CloseButton, requireTransition: false);
        windows.Event(Editing.EntryState.Unsaved, requireTransition: false);
    }
}
