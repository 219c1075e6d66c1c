/*
 * Serves as the hub for the windows about one hero. Event maps a request to the skill, promotion,
 * equipment, tactics, stats or reward window and leaves the rest to ClosableState. The promotion,
 * equipment and stats windows lead back here when they close, and this window leads back to
 * TavernEntryState.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IHeroInfoDialogState : INestedState, ITutorialState, IRewardAccessibleState;

/// <summary>The window with the details of one hero.</summary>
public sealed class HeroInfoDialogState : ClosableState, IHeroInfoDialogState
{
    public static EventArgs GoSkillInfoDialog { get; } = new("tavern_hero_info_go_skill_info_state");
    public static EventArgs GoToPromoteDialogHero { get; } = new("tavern_hero_info_go_promote_hero_state");
    public static EventArgs GoToEquipmentWindow { get; } = new("tavern_hero_info_go_to_equipment_state");
    public static EventArgs GoTactics { get; } = new("tavern_hero_info_go_tactics");
    public static EventArgs GoToHeroStats { get; } = new("tavern_hero_info_go_stats");

    /// <summary>
    /// Names the same state as the back transition, so a pending return lands in the entry state
    /// and not in the hero's details.
    /// </summary>
    public override Type GetPendingStateType() => typeof(TavernEntryState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoSkillInfoDialog)) return Open<SkillInfoInHeroInfoDialogState>();
        if (args.Is(GoToPromoteDialogHero)) return Open<PromoteHeroDialogState>();
        if (args.Is(GoToEquipmentWindow)) return Open<EquipmentWindowState>();
        if (args.Is(GoTactics)) return Open<TacticsState>();
        if (args.Is(GoToHeroStats)) return Open<HeroStatsState>();
        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<TavernEntryState>();
}
