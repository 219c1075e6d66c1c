/*
 * Shows the condition rows of whichever transition is selected, and disables the canvas when there
 * is none.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits the conditions of the selected transition.</summary>
public sealed class TransitionView : BaseBindableBehaviour
{
    private RowsView conditions = null!;
    private ConditionView conditionProto = null!;

    [Inject]
    public void Initialize(Context.ITransitionViewModel selection) => Bind(selection.CurrentContextT, Show, cached: false);

    private void Show(ITransitionViewModel? transition)
    {
        Get<Canvas>()!.Enabled = transition is not null;
        // Clear also ends the list's binding to the old transition. Show clears the list itself,
        // so switching directly between two transitions leaves no old rows.
        if (transition is null) conditions.Clear();
        else conditions.Show(transition.Conditions, conditionProto, (row, condition) => row.Initialize(condition));
    }
}
