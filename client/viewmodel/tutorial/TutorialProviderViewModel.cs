using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ITutorialProviderViewModel : IInteractableViewModel
{
    TutorialEnum Tutorial { get; }
    IReadOnlyList<StageFlag> Flags { get; }

    /// <summary>Shows the areas of a stage and positions its message. Ignored unless the tutorial's screen is on top.</summary>
    void SendInfo(OverlayInfo info);

    void ResetInfo();
    void NextStage();
    void NextStage(int count);

    /// <summary>Continues the tutorial with a certain stage.</summary>
    /// <param name="stageIndex">The index in the list of stages, not the number of the stage.</param>
    void SetStage(int stageIndex);
}

/// <summary>
/// Base class for view-models of tutorials. It runs the tutorial while its screen is on top, and updates all <see cref="StageFlag"/>
/// properties when the stage changes.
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

    /// <summary>The current stage. Null while the tutorial is hidden and after its end.</summary>
    protected TutorialStage? CurrentStage { get; private set; }

    /// <summary>
    /// The other version of the tutorial, if this class is used for both. The player's test group determines which version appears.
    /// </summary>
    protected virtual TutorialEnum? SecondVariant => null;

    protected virtual bool CanStart => true;

    /// <summary>
    /// Whether the tutorial may continue in another window or has to wait. If so, this window stops the tutorial at each stage for which
    /// none of its own flags is true.
    /// </summary>
    protected virtual bool ContinuesElsewhere => false;

    private bool HasNoActiveFlag => !Flags.Any(flag => flag.Value);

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

    /// <summary>Starts a hidden tutorial again, because the condition for which it waits may be met now.</summary>
    protected void Retry()
    {
        if (IsInteractive.Value && HasNoActiveFlag) SetInteractive(true);
    }

    /// <summary>Whether the player still has to complete the given tutorial.</summary>
    protected bool IsNotCompleted(TutorialEnum other) => TutorialModel.GetStageActiveIndex(other) > 0;

    /// <summary>Whether the stage is skipped, for example because the player has already reached its goal or cannot reach it.</summary>
    protected virtual bool Skips(TutorialStage stage) => false;

    /// <summary>Lets derived classes change their screen after the stage and its flags have changed.</summary>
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
        if (ContinuesElsewhere && CurrentStage is not null && IsInteractive.Value && HasNoActiveFlag) SetInteractive(false);
        OnStageChanged();
    }
}
