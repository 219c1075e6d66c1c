using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Names the changes that would be lost, and asks what is to become of them.</summary>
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
            bool isOthersWork = question == UnsavedQuestion.Overwrite;
            title.Text = question switch
            {
                UnsavedQuestion.Leave => "Save before you leave?",
                UnsavedQuestion.Load => "Go back to what was saved?",
                UnsavedQuestion.Overwrite => "Save over somebody's work?",
            };
            reason.Text = isOthersWork ? "Since you loaded the files, others have changed:" : "These have changes that are not saved:";
            throwAwayButton.Text!.Text = isOthersWork ? "Save over it" : "Throw away";
            saveButton.Owner.SetActive(question == UnsavedQuestion.Leave);
        });
        stayButton.OnClick.Add(viewModel.Stay);
        throwAwayButton.OnClick.Add(viewModel.ThrowAway);
        saveButton.OnClick.Add(viewModel.Save);
    }
}
