using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Asks for confirmation before the player loses a valuable item or a free recruit.</summary>
public sealed class LossConfirmation(INestedStateMachine windows)
{
    private Action? confirmed;

    /// <summary>The window from which the confirmation was opened.</summary>
    public NestedState SourceWindow { get; private set; } = null!;

    public string QuestionKey { get; private set; } = "";

    /// <summary>
    /// Calls <paramref name="action"/>, if necessary after the player's confirmation. Some of the items may no longer exist at that time.
    /// </summary>
    public void Confirm(IEnumerable<IItem> items, Action action) => Confirm(items.Any(IsValuable), "question_precious_goes", action);

    public void Confirm(bool isValuable, string questionKey, Action action)
    {
        if (isValuable)
        {
            confirmed = action;
            QuestionKey = questionKey;
            SourceWindow = (NestedState)windows.CurrentState!;
            windows.Event(ValuableLossDialogueState.Ask);
        }
        else
        {
            action();
        }
    }

    public void Accept() => Interlocked.Exchange(ref confirmed, null)?.Invoke();

    private static bool IsValuable(IItem item) => item.Rarity is >= RarityEnum.Epic and not RarityEnum.None;
}
