using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Asks for confirmation before the player loses a valuable item. Other items are given up without a question.</summary>
public sealed class PreciousThings(INestedStateMachine windows)
{
    private Action? giveUp;

    /// <summary>The window from which the question was opened.</summary>
    public NestedState Asker { get; private set; } = null!;

    public string QuestionKey { get; private set; } = "";

    /// <summary>
    /// Calls <paramref name="giveUp"/> after the player's confirmation, if one is needed. Some of the items may no longer exist at that
    /// time.
    /// </summary>
    public void GiveUp(IEnumerable<IItem> things, Action giveUp) => GiveUp(things.Any(IsPrecious), "question_precious_goes", giveUp);

    public void GiveUp(bool isPrecious, string questionKey, Action giveUp)
    {
        if (isPrecious)
        {
            this.giveUp = giveUp;
            QuestionKey = questionKey;
            Asker = (NestedState)windows.CurrentState!;
            windows.Event(PreciousGoesDialogueState.Ask);
        }
        else
        {
            giveUp();
        }
    }

    public void Accept() => Interlocked.Exchange(ref giveUp, null)?.Invoke();

    private static bool IsPrecious(IItem thing) => thing.Rarity is >= RarityEnum.Epic and not RarityEnum.None;
}
