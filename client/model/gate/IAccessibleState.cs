namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// Marks the states over which pop-ups may open automatically. Each type of pop-up has its own marker. A state with this marker must handle
/// the event that opens the pop-up, unless it is the pop-up itself.
/// </summary>
public interface IAccessibleState;

public interface IRewardAccessibleState : IAccessibleState;

public interface IAddedStatsAccessibleState : IAccessibleState;

public interface IQuestDialogueAccessibleState : IAccessibleState;

public interface ISubscriptionRewardAccessibleState : IAccessibleState;

public interface IRateUsAccessibleState : IAccessibleState;

public interface IServiceConnectAccessibleState : IAccessibleState;

public interface ISpecialOfferAccessibleState : IAccessibleState;

public interface IPromocodeAccessibleState : IAccessibleState;

/// <summary>Marks the states for which <see cref="Model.Quests.IQuestManager.HasOnEventChangedState"/> is true.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public interface IOnEventAccessableState;
