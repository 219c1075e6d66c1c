/*
 * Presents a dialogue option as two labelled lines, one for the long key and one for the short
 * key, which follow the view model through bindings. Editing happens elsewhere, after the arrow
 * has pushed the option onto the context.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Shows a dialogue option. Its arrow button opens the panel with the keys and conditions.</summary>
public sealed class OptionInNodeView : RowView
{
    private TextLabel longLabel = null!, shortLabel = null!;
    private ButtonView editCondition = null!;

    public ButtonView Edit => editCondition;

    public void Initialize(IOptionViewModel viewModel, IContextViewModel context)
    {
        OnDelete(viewModel.Delete);
        editCondition.OnClick.Add(() => context.Push(viewModel));
        Bind(viewModel.LongKey, key => longLabel.Text = Line("Long", key));
        Bind(viewModel.ShortKey, key => shortLabel.Text = Line("Short", key));
    }

    /// <summary>
    /// Null and empty keys are treated alike and show a faint None after the label.
    /// </summary>
    private static string Line(string what, string? key) =>
        $"<color=quiet>{what}:</color> {(string.IsNullOrEmpty(key) ? "<color=faint>None</color>" : TextLabel.AsTyped(key))}";
}
