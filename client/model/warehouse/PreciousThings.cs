using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Has the player asked before anything precious goes for good. What is plain goes at one press.</summary>
public sealed class PreciousThings(INestedStateMachine windows)
{
    private Action? giveUp;

    /// <summary>The window that the question covers.</summary>
    public NestedState Asker { get; private set; } = null!;

    public string QuestionKey { get; private set; } = "";

    /// <summary>By the time the player has answered, some of the things may be gone.</summary>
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
