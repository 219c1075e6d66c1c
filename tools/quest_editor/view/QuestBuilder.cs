using System.Collections;
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Loads the project and opens the list of quests. If loading fails, the error message is shown instead.</summary>
public sealed class QuestBuilder : Behaviour
{
    private IMainStateMachine stateMachine = null!;
    private Editing.ISelector selector = null!;
    private TextLabel failure = null!;

    [Inject]
    public void Initialize(IMainStateMachine stateMachine, Editing.ISelector selector, UnsavedViewModel unsaved)
    {
        this.stateMachine = stateMachine;
        this.selector = selector;
        Stage.MayClose = () =>
        {
            // Leave the text field, so that its text is stored before the check for unsaved changes.
            Stage.Input.Focus = null;
            return unsaved.AskBeforeLeaving(Stage.Quit);
        };
    }

    protected override void OnStarted() => StartRoutine(Load());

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
