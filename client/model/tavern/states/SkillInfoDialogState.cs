namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ISkillInfoDialogState : INestedState;

/// <summary>Base class of the windows that describe a skill.</summary>
public abstract class SkillInfoDialogState : ClosableState, ISkillInfoDialogState
{
    public static EventArgs LeaveSkillInfoDialogue { get; } = new("add_extra_capacity_dialogue_exit");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(LeaveSkillInfoDialogue) ? GetBackTransition() : base.Event(args);
}

/// <summary>The skill window that returns to <typeparamref name="T"/> when it closes.</summary>
public abstract class BaseSkillInfoDialogState<T> : SkillInfoDialogState where T : IState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<T>();
}

public sealed class SkillInfoInRecruitsDialogState : BaseSkillInfoDialogState<TavernAvailableMercenariesState>;

public sealed class SkillInfoInHeroInfoDialogState : BaseSkillInfoDialogState<HeroInfoDialogState>;

public sealed class SkillInfoInHeroPromoteDialogState : BaseSkillInfoDialogState<PromoteHeroDialogState>;
