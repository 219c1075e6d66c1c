namespace Brassfold.Cinderlot.Model.Fsm.Reward;

public interface IAddedStatsState : INestedState;

/// <summary>Shows the stats that a talisman has gained.</summary>
public sealed class AddedStatsState : PopupState, IAddedStatsState, IAddedStatsAccessibleState;
