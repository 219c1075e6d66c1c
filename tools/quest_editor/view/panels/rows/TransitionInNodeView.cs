/*
 * Shows a transition's short name and pushes the transition onto the context when the arrow is
 * clicked.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Shows a transition. Its arrow button opens the panel with the conditions.</summary>
public sealed class TransitionInNodeView : RowView
{
    private TextLabel nameLabel = null!;
    private ButtonView editCondition = null!;

    public ButtonView Edit => editCondition;

    public void Initialize(ITransitionViewModel viewModel, IContextViewModel context)
    {
        OnDelete(viewModel.Delete);
        editCondition.OnClick.Add(() => context.Push(viewModel));
        // The colour is chosen inside this callback, so it is worked out anew when ShortName
        // reports: quiet with zero conditions, normal with one or more.
        Bind(
            viewModel.ShortName,
            name => nameLabel.Text = viewModel.Conditions.Count > 0 ? TextLabel.AsTyped(name) : $"<color=quiet>{name}</color>");
    }
}
