/*
 * Keeps a button active only while all its conditions hold. Each bind call adds to the earlier
 * conditions, and a change of one bound item evaluates all of them again.
 */
namespace Brassfold.Cinderlot.ViewModel;

public interface IButtonViewModel
{
    IReadOnlyModelItem<bool> IsInteractive { get; }
}

/// <summary>View-model of a button. The button is active while each of its conditions has the expected value.</summary>
public sealed class ButtonViewModel : IButtonViewModel
{
    private readonly ModelItem<bool> isInteractive = new(false);
    private readonly List<(IReadOnlyModelItem<bool> Item, bool Expected)> conditions = [];

    public IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    public void BindBoolNormal(params IReadOnlyModelItem<bool>[] items) => Bind(items, expected: true);

    public void BindBoolInversed(params IReadOnlyModelItem<bool>[] items) => Bind(items, expected: false);

    /// <summary>
    /// The button keeps its last state, because the conditions are not evaluated again here.
    /// </summary>
    public void Unbind()
    {
        foreach ((IReadOnlyModelItem<bool> item, _) in conditions) item.Unbind(CheckInteractive);
        conditions.Clear();
    }

    private void Bind(IReadOnlyModelItem<bool>[] items, bool expected)
    {
        // Checked before the loop, so that a null item does not leave some of the conditions
        // added.
        if (items.Any(item => item is null)) throw new NullReferenceException("Some modelitem on bind is null");

        foreach (IReadOnlyModelItem<bool> item in items)
        {
            conditions.Add((item, expected));
            item.Bind(CheckInteractive);
        }

        // Without any conditions the result is true, so an empty bind call activates a new button.
        CheckInteractive();
    }

    private void CheckInteractive() => isInteractive.Set(conditions.TrueForAll(condition => condition.Item.Value == condition.Expected));
}
