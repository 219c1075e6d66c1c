namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Base class of most rows in the panels. Each row shows or edits one item, and has a delete button.</summary>
public abstract class RowView : BaseBindableBehaviour
{
    private ButtonView deleteButton = null!;

    protected void OnDelete(Action delete) => deleteButton.AddSingleAction(delete);

    protected void Connect(
        FieldView field, IReadOnlyModelItem<int> value, FieldRule rule, Action<int> store, Editing.IErrorHandler errors) =>
        Connect(field, value, item => $"{item}", rule, text => store(FieldRule.ToNumber(text)!.Value), errors);

    protected void Connect<T>(
        FieldView field, IReadOnlyModelItem<T> value, Func<T, string> write, FieldRule rule, Action<string> store,
        Editing.IErrorHandler errors)
    {
        field.Edit(() => write(value.Value), text => rule.Apply(text, store, errors));
        Bind(value, _ => field.ShowValue());
    }
}
