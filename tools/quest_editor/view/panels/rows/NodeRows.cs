/*
 * Holds the rows for transitions, options, entities, positions and weights. Each Initialize sets
 * the delete action and then binds labels or connects fields. Typed text passes through a
 * FieldRule to a setter, errors go to the node, and a change of the value redraws the field.
 * Transition and option rows are not edited in place: their arrow pushes the view model onto the
 * context.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

// The rows of which a node's panel is made.

/// <summary>A way out. Its arrow opens the panel with its conditions.</summary>
public sealed class TransitionInNodeView : RowView
{
    private TextLabel nameLabel = null!;
    private ButtonView editCondition = null!;

    public ButtonView Edit => editCondition;

    public void Initialize(ITransitionViewModel viewModel, IContextViewModel context)
    {
        OnDelete(viewModel.Delete);
        editCondition.OnClick.Add(() => context.Push(viewModel));
        // The number of conditions is read when ShortName reports a value; a transition without
        // conditions appears in the quiet colour.
        Bind(
            viewModel.ShortName,
            name => nameLabel.Text = viewModel.Conditions.Count > 0 ? TextLabel.AsTyped(name) : $"<color=quiet>{name}</color>");
    }
}

/// <summary>An answer. Its arrow opens the panel with its keys and conditions.</summary>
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
    /// A null or empty key gives a faint None, so Line("Long", null) reads "Long: None".
    /// </summary>
    private static string Line(string what, string? key) =>
        $"<color=quiet>{what}:</color> {(string.IsNullOrEmpty(key) ? "<color=faint>None</color>" : TextLabel.AsTyped(key))}";
}

/// <summary>A counted thing. No two of a node have the same key.</summary>
public sealed class EntityView : RowView
{
    private FieldView idInput = null!, countInput = null!;

    public void Initialize(IEntityViewModel entity, INodeWithEntitiesViewModel node)
    {
        // The id is read at the click, not when the row is set up.
        OnDelete(() => node.DeleteEntity(entity.ID));
        FieldRule key = FieldRule.Key("Entity id");
        // The key rule runs first, and its message wins. Only text that it accepts is looked up in
        // the node, and null means that the text is allowed.
        var unique = new FieldRule(text => key.Refuse(text) ?? (node.HasEntityWithID(text) ? $"Entity with id {text} already exists" : null));
        Connect(idInput, entity.Key, text => text, unique, entity.SetKey, node);
        Connect(countInput, entity.Count, FieldRule.PositiveNumber("Entity count"), entity.SetCount, node);
    }
}

/// <summary>A cell of a map.</summary>
public sealed class PositionView : RowView
{
    private FieldView xInput = null!, yInput = null!;

    public void Initialize(IPositionViewModel position, INodeWithPositionsViewModel node)
    {
        // Drops earlier bindings, since a panel with a fixed position row initializes the same row
        // again on each Show.
        Unbind();
        // The index is looked up at the click, so the position's current Index is used.
        OnDelete(() => node.DeletePosition(position.Index));
        Connect(xInput, position.X, FieldRule.Number("X"), position.SetX, node);
        Connect(yInput, position.Y, FieldRule.Number("Y"), position.SetY, node);
    }
}

/// <summary>How often chance takes a way.</summary>
public sealed class WeightInNodeView : RowView
{
    private FieldView countInput = null!;

    public void Initialize(IWeightViewModel weight, IRandomNodeViewModel node)
    {
        OnDelete(() => node.DeleteWeight(weight.ID));
        Connect(countInput, weight.Weight, FieldRule.PositiveNumber("Weight"), weight.SetWeight, node);
    }
}
