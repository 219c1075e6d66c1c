using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ITacticsState : INestedState, ITutorialState;

/// <summary>The window in which the player edits a hero's tactic. Closing the window saves the tactic.</summary>
public sealed class TacticsState(ITacticsModel tactics) : TacticEditingState(tactics), ITacticsState
{
    public static EventArgs GoSelectHealth { get; } = new("tavern_tactics_select_health");
    public static EventArgs GoSelectSkill { get; } = new("tavern_tactics_select_skill");
    public static EventArgs GoSelectAmount { get; } = new("tavern_tactics_select_amount");
    public static EventArgs GoSelectPriority { get; } = new("tavern_tactics_select_priority");
    public static EventArgs GoToSelectTactic { get; } = new("tavern_tactics_go_select_tactic");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoSelectHealth)) return Open<TacticHealtSelectState>();
        if (args.Is(GoSelectSkill)) return Open<TacticSkillSelectState>();
        if (args.Is(GoSelectAmount)) return Open<TacticAmountSelectState>();
        if (args.Is(GoSelectPriority)) return Open<TacticPrioritySelectState>();
        if (args.Is(GoToSelectTactic)) return Open<SelectTacticState>();

        if (args.Is(CloseButton)) Tactics.Save();
        return base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<HeroInfoDialogState>();
}
