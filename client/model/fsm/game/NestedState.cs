namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// A base class for the game's nested states. Defines the events that open pop-ups, such as a reward or a quest dialogue.
/// </summary>
public abstract class NestedState : Common.Model.Fsm.NestedState
{
    public static EventArgs ToRewards { get; } = new("to_rewards");

    public static EventArgs QuestDialogueStarted { get; } = new("nested_quest_start");

    public static EventArgs ToAddedStats { get; } = new("to_addded_stats");

    public static EventArgs ToRateUs { get; } = new("to_rate_us");

    public static EventArgs ToPromocode { get; } = new("to_promocode");
}
