using System.Collections;
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Loads the project and opens the list of quests. If loading fails, the error message is shown instead.</summary>
public sealed class QuestBuilder : Behaviour
{
    private IMainStateMachine stateMachine = null!;
    private INestedStateMachine windows = null!;
    private Editing.ISelector selector = null!;
    private UnsavedViewModel unsaved = null!;
    private TextLabel failure = null!;

    [Inject]
    public void Initialize(
        IMainStateMachine stateMachine, INestedStateMachine windows, Editing.ISelector selector, UnsavedViewModel unsaved)
    {
        this.stateMachine = stateMachine;
        this.windows = windows;
        this.selector = selector;
        this.unsaved = unsaved;
        Stage.MayClose = MayClose;
    }

    protected override void OnStarted() => StartRoutine(Load());

    private bool MayClose()
    {
        // Leave the text field, so that its text is stored before the check for unsaved changes.
        Stage.Input.Focus = null;
        if (windows.CurrentState is not Editing.ErrorState) return unsaved.AskBeforeLeaving(Stage.Quit);

        // The field cannot store its text while an error message is open.
        windows.Event(ClosableState.CloseButton);
        StartRoutine(CloseLater());
        return false;
    }

    /// <summary>Closes the editor after the text fields have noticed that the error message is closed.</summary>
    private IEnumerator CloseLater()
    {
        yield return null;
        yield return null;
        Stage.Close();
    }

    private IEnumerator Load()
    {
        Task loading = selector.LoadAsync();
        yield return loading;

        if (loading.IsCompletedSuccessfully)
        {
            stateMachine.Start<Editing.SelectorState>();
            yield break;
        }

        Log.Exception(loading.Exception!.GetBaseException(), this);
        failure.Text = $"The quests could not be loaded.\n{loading.Exception.GetBaseException().Message}";
        failure.Enabled = true;
    }
}
