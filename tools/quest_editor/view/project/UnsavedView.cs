using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Names the changes that would be lost, and asks what is to become of them.</summary>
public sealed class UnsavedView : DefaultView
{
    private TextLabel title = null!, changes = null!;
    private ButtonView stayButton = null!, throwAwayButton = null!, saveButton = null!;

    [Inject]
    public void Initialize(IUnsavedViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.Changes, names => changes.Text = string.Join('\n', names));
        Bind(viewModel.CanSave, canSave =>
        {
            title.Text = canSave ? "Save before you leave?" : "Go back to what was saved?";
            saveButton.Owner.SetActive(canSave);
        });
        stayButton.OnClick.Add(viewModel.Stay);
        throwAwayButton.OnClick.Add(viewModel.ThrowAway);
        saveButton.OnClick.Add(viewModel.Save);
    }
}
