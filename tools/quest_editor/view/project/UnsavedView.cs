/*
 * Binds one dialog to the injected `UnsavedViewModel`, so the same window serves several
 * questions. A change of `Question` rewrites title, reason and the discard caption together, while
 * `Changes` fills the list separately, one name per line. The three buttons only forward clicks;
 * what happens next is up to the view-model.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Lists what would be lost, deleted or locked, and asks for confirmation.</summary>
public sealed class UnsavedView : DefaultView
{
    private TextLabel title = null!, reason = null!, changes = null!;
    private ButtonView stayButton = null!, discardButton = null!, saveButton = null!;

    [Inject]
    public void Initialize(UnsavedViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.Changes, names => changes.Text = string.Join('\n', names));
        // The switch has no default arm, so a question without its own arm throws at run time: a
        // new `UnsavedQuestion` member needs its texts here.
        Bind(viewModel.Question, question =>
        {
            const string Unsaved = "These have unsaved changes:";
            (title.Text, reason.Text, discardButton.Text!.Text) = question switch
            {
                UnsavedQuestion.Leave => ("Save before you leave?", Unsaved, "Discard"),
                UnsavedQuestion.Load => ("Restore the last saved version?", Unsaved, "Discard"),
                UnsavedQuestion.Overwrite =>
                    ("Overwrite changes of others?", "Others have changed these since you loaded the files:", "Overwrite them"),
                UnsavedQuestion.Delete => ("Delete the quest?", "All its nodes will be deleted, too:", "Delete it"),
                UnsavedQuestion.Release =>
                    ("Lock these nodes permanently?", "Players can be at these nodes. Once saved, they cannot be unlocked:", "Lock them"),
            };
            saveButton.Owner.SetActive(question == UnsavedQuestion.Leave);
        });
        stayButton.OnClick.Add(viewModel.Stay);
        // This button confirms whichever question is shown, so "Delete it" and "Lock them" also
        // arrive as `Discard`.
        discardButton.OnClick.Add(viewModel.Discard);
        saveButton.OnClick.Add(viewModel.Save);
    }
}
