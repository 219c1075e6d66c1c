namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A state over which some kind of pop-up may open by itself. Each kind has a marker, and the state answers its event.</summary>
public interface IAccessibleState;

public interface IRewardAccessibleState : IAccessibleState;

public interface IAddedStatsAccessibleState : IAccessibleState;

public interface IQuestDialogueAccessibleState : IAccessibleState;

public interface ISubscriptionRewardAccessibleState : IAccessibleState;

public interface IRateUsAccessibleState : IAccessibleState;

public interface IServiceConnectAccessibleState : IAccessibleState;

public interface ISpecialOfferAccessibleState : IAccessibleState;

public interface IPromocodeAccessibleState : IAccessibleState;

/// <summary>A state in which the quests react to where the player is. The gate does not read it.</summary>
/// <remarks>Public API for other programs. The game itself does not use it.</remarks>
public interface IOnEventAccessableState;
