using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial in the main window of the outpost. It leads the player to the people there.</summary>
public sealed class AvanpostTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IAvanpostState>(tutorials, windows, TutorialEnum.tutorial_avanpost)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Npc { get; } = new(2);
}

/// <summary>The part of the outpost tutorial in which the player talks to the first person.</summary>
public sealed class NpcTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<INpcState>(tutorials, windows, TutorialEnum.tutorial_avanpost)
{
    public StageFlag Npc { get; } = new(2);

    /// <summary>
    /// Always true, because the main window of the outpost can continue the tutorial. After a reconnect, the tutorial starts again there
    /// with its first stage.
    /// </summary>
    protected override bool ContinuesElsewhere => true;
}

/// <summary>The long tutorial about the notice board. It explains the daily limit, locked missions and the parts of a mission.</summary>
public sealed class AvailableMissionsTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IAvailableMissionsState>(tutorials, windows, TutorialEnum.tutorial_jobsboard)
{
    public StageFlag Firstlook { get; } = new(1);
    public StageFlag Limit { get; } = new(2);
    public StageFlag List { get; } = new(3);
    public StageFlag Upgrade { get; } = new(4);
    public StageFlag Refresh { get; } = new(5);
    public StageFlag OfferIntro { get; } = new(6);
    public StageFlag OfferFaction { get; } = new(7);
    public StageFlag OfferReward { get; } = new(8);
    public StageFlag OfferMoreInfo { get; } = new(9);
}

/// <summary>The short tutorial about the notice board. It does not explain the daily limit and locked missions.</summary>
public sealed class AvailableMisiionsTutorialSecondViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IAvailableMissionsState>(tutorials, windows, TutorialEnum.tutorial_jobsboard_2)
{
    public StageFlag Firstlook { get; } = new(1);
    public StageFlag Offer { get; } = new(2);
    public StageFlag Faction { get; } = new(3);
    public StageFlag Refresh { get; } = new(4);
    public StageFlag CheckOffer { get; } = new(5);
}

/// <summary>The tutorial about the list of active missions, which consists of a single text.</summary>
public sealed class ActiveMissionsTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IActiveMissionsState>(tutorials, windows, TutorialEnum.tutorial_jobsactive)
{
    public StageFlag Intro { get; } = new(1);
}

/// <summary>The long tutorial about the squad for a mission. It explains all requirements and rewards.</summary>
public sealed class MissionInfoTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IMissionInfoState>(tutorials, windows, TutorialEnum.tutorial_jobsquad)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag HardReq { get; } = new(2);
    public StageFlag FullReward { get; } = new(3);
    public StageFlag HardReward { get; } = new(4);
    public StageFlag SoftReq { get; } = new(5);
    public StageFlag SoftReward { get; } = new(6);
    public StageFlag TimeReq { get; } = new(7);
    public StageFlag Slots { get; } = new(8);
}

/// <summary>The short tutorial about the squad for a mission. It has no stages about the rewards.</summary>
public sealed class MissionInfoTutorialSecondViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IMissionInfoState>(tutorials, windows, TutorialEnum.tutorial_jobsquad_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Req { get; } = new(2);
    public StageFlag HardReq { get; } = new(3);
    public StageFlag SoftReq { get; } = new(4);
    public StageFlag Slots { get; } = new(5);
    public StageFlag Send { get; } = new(6);
}
