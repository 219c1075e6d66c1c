using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial about the arena. It explains the squad, the ranking and the shop.</summary>
public sealed class ArenaTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IArenaEntryState>(tutorials, windows, TutorialEnum.tutorial_arena)
{
    public StageFlag Start { get; } = new(1);
    public StageFlag Squad { get; } = new(2);
    public StageFlag Ranking { get; } = new(3);
    public StageFlag Shop { get; } = new(4);
    public StageFlag End { get; } = new(5);
}

/// <summary>The tutorial about the manor, in which the player assigns the first worker.</summary>
public sealed class ManorTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IManorEntryState>(tutorials, windows, TutorialEnum.tutorial_manor)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Idea { get; } = new(2);
    public StageFlag Workers { get; } = new(3);
    public StageFlag Storage { get; } = new(4);
    public StageFlag Upgrade { get; } = new(5);
}

/// <summary>The tutorial about the hospital. It starts when a hero is there.</summary>
public sealed class HospitalTutorialViewModel : TutorialProviderViewModel<IHospitalEntryState>
{
    private readonly IHospitalModel hospital;

    public HospitalTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IHospitalModel hospital)
        : base(tutorials, windows, TutorialEnum.tutorial_hospital)
    {
        this.hospital = hospital;

        // Continue if the last hero recovers while the tutorial points at him.
        BindToRemoveItem(hospital.Heroes, _ =>
        {
            if (CurrentStage is { } stage && Skips(stage)) NextStage();
        });
    }

    public StageFlag Intro { get; } = new(1);
    public StageFlag Exposision { get; } = new(2);
    public StageFlag Patient { get; } = new(3);
    public StageFlag Healing { get; } = new(4);

    protected override bool CanStart => hospital.Heroes.Count > 0;

    protected override bool Skips(TutorialStage stage) => (Patient.IsFor(stage) || Healing.IsFor(stage)) && hospital.Heroes.Count < 1;
}
