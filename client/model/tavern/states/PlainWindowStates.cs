namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IUpgradeTavernDialogState : INestedState;

public interface ITavernFilterDialogState : INestedState;

public interface IHeroStatsState : INestedState;

/// <summary>The window in which the player buys the next level of the tavern.</summary>
public sealed class UpgradeTavernDialogState : ClosableState, IUpgradeTavernDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<TavernEntryState>();
}

/// <summary>The window in which the player filters the list of heroes.</summary>
public sealed class TavernFilterDialogState : ClosableState, ITavernFilterDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<TavernEntryState>();
}

/// <summary>The window that lists all stats of a hero.</summary>
public sealed class HeroStatsState : ClosableState, IHeroStatsState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<HeroInfoDialogState>();
}
