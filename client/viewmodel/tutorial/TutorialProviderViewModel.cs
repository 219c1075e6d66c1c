using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ITutorialProviderViewModel : IInteractableViewModel
{
    TutorialEnum Tutorial { get; }
    IReadOnlyList<StageFlag> Flags { get; }

    /// <summary>Dropped unless the provider's screen is on top.</summary>
    void SendInfo(OverlayInfo info);

    void ResetInfo();
    void NextStage();
    void NextStage(int count);

    /// <param name="stageIndex">A place in the list of stages, not a stage's number.</param>
    void SetStage(int stageIndex);
}

/// <summary>
/// Runs a tutorial while its screen is on top, and keeps every <see cref="StageFlag"/> property of the provider true to the stage.
/// </summary>
public abstract class TutorialProviderViewModel<TScreenState>(
    ITutorialModel tutorialModel, IReadOnlyNestedStateMachine windows, TutorialEnum tutorial)
    : NestedStateMachineViewModel<TScreenState>(windows), ITutorialProviderViewModel
{
    public TutorialEnum Tutorial => SecondVariant is { } second && TutorialModel.TutorialAvailable(second) ? second : tutorial;

    public IReadOnlyList<StageFlag> Flags => field ??=
    [
        .. from each in GetType().GetProperties()
           where each.PropertyType == typeof(StageFlag)
           select (StageFlag)each.GetValue(this)!,
    ];

    protected ITutorialModel TutorialModel { get; } = tutorialModel;

    /// <summary>None while the tutorial is hidden or over.</summary>
    protected TutorialStage? CurrentStage { get; private set; }

    /// <summary>Served instead, to the players who have it.</summary>
    protected virtual TutorialEnum? SecondVariant => null;

    protected virtual bool CanStart => true;

    /// <summary>Whether a stage that raises none of its flags is left to another window.</summary>
    protected virtual bool HandsOver => false;

    private bool PointsAtNothing => !Flags.Any(flag => flag.Value);

    [Inject]
    public void Connect()
    {
        TutorialModel.OnStageChanged += Tutorial_OnStageChanged;
        OnUnbind(() => TutorialModel.OnStageChanged -= Tutorial_OnStageChanged);
        Bind(IsInteractive, SetInteractive, invokeOnStart: IsInteractive.Value);
    }

    public void SendInfo(OverlayInfo info)
    {
        if (IsInteractive.Value) TutorialModel.SendInfo(info);
    }

    public void ResetInfo()
    {
        if (IsInteractive.Value) TutorialModel.ResetInfo();
    }

    public virtual void NextStage() => NextStage(1);

    public void NextStage(int count) => TutorialModel.SetNextStage(Tutorial, count);

    public void SetStage(int stageIndex) => TutorialModel.SetStage(Tutorial, stageIndex);

    protected virtual void SetInteractive(bool value)
    {
        if (value && CanStart) TutorialModel.Start(Tutorial);
        else TutorialModel.Stop(Tutorial);
    }

    /// <summary>Starts a hidden tutorial again, when what it has waited for may have come.</summary>
    protected void Retry()
    {
        if (IsInteractive.Value && PointsAtNothing) SetInteractive(true);
    }

    /// <summary>Whether the player still has another lesson before him.</summary>
    protected bool IsAhead(TutorialEnum other) => TutorialModel.GetStageActiveIndex(other) > 0;

    /// <summary>Whether the stage's goal is met already, or out of reach, so that it is passed unseen.</summary>
    protected virtual bool Skips(TutorialStage stage) => false;

    /// <summary>Runs after the flags have followed, for what a provider does to its screen.</summary>
    protected virtual void OnStageChanged()
    {
    }

    private void Tutorial_OnStageChanged(TutorialEnum changed, TutorialStage? stage)
    {
        if (changed != Tutorial) return;

        CurrentStage = stage;
        if (stage is not null && IsInteractive.Value && Skips(stage))
        {
            NextStage();
            return;
        }

        foreach (StageFlag flag in Flags) flag.Follow(CurrentStage);
        if (HandsOver && CurrentStage is not null && IsInteractive.Value && PointsAtNothing) SetInteractive(false);
        OnStageChanged();
    }
}
