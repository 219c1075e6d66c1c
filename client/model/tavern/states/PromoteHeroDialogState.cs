namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IPromoteHeroDialogState : INestedState;

/// <summary>The window in which the player selects the next class of a hero.</summary>
public sealed class PromoteHeroDialogState : ClosableState, IPromoteHeroDialogState
{
    public static EventArgs GoSkillInfoDialog { get; } = new("tavern_promote_hero_go_skill_info_state");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoSkillInfoDialog) ? Open<SkillInfoInHeroPromoteDialogState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<HeroInfoDialogState>();
}
