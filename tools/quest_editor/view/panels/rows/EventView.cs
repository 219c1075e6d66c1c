using Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Shows an event of the project, with a button that removes it. Built-in events cannot be removed.</summary>
public sealed class EventView : BaseBindableBehaviour
{
    private TextLabel nameLabel = null!, idLabel = null!, typeLabel = null!;
    private ButtonView removeButton = null!;

    public void Initialize(IEventViewModel viewModel, ISelectorViewModel inspector)
    {
        nameLabel.Text = viewModel.Name.Value;
        nameLabel.Color = Stage.Resources.Content.Styles.Color(viewModel.Buildin ? "quiet" : "bone");
        idLabel.Enabled = viewModel.IdRequired;
        typeLabel.Text = viewModel.Type.ToString();

        removeButton.Interactable = !viewModel.Buildin;
        removeButton.OnClick.Add(() => inspector.RemoveEvent(viewModel.ID));
    }
}
