using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Names what would be lost or locked, and asks whether it may be.</summary>
public sealed class UnsavedView : DefaultView
{
    private TextLabel title = null!, reason = null!, changes = null!;
    private ButtonView stayButton = null!, throwAwayButton = null!, saveButton = null!;

    [Inject]
    public void Initialize(IUnsavedViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.Changes, names => changes.Text = string.Join('\n', names));
        Bind(viewModel.Question, question =>
        {
            const string Unsaved = "These have changes that are not saved:";
            (title.Text, reason.Text, throwAwayButton.Text!.Text) = question switch
            {
                UnsavedQuestion.Leave => ("Save before you leave?", Unsaved, "Throw away"),
                UnsavedQuestion.Load => ("Go back to what was saved?", Unsaved, "Throw away"),
                UnsavedQuestion.Overwrite =>
                    ("Save over somebody's work?", "Since you loaded the files, others have changed:", "Save over it"),
                UnsavedQuestion.Delete => ("Delete the quest?", "All its nodes go with it:", "Delete it"),
                UnsavedQuestion.Release =>
                    ("Lock these for good?", "Players may stand on them. Once saved, nothing unlocks them:", "Lock them"),
            };
            saveButton.Owner.SetActive(question == UnsavedQuestion.Leave);
        });
        stayButton.OnClick.Add(viewModel.Stay);
        throwAwayButton.OnClick.Add(viewModel.ThrowAway);
        saveButton.OnClick.Add(viewModel.Save);
    }
}
