using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>
/// True while the tutorial is at the stage with the given number or ID. If a condition is given, it must be met when the stage is shown.
/// </summary>
public sealed class StageFlag : ModelItem<bool>
{
    private readonly Func<TutorialStage, bool> isFor;
    private readonly Func<bool>? condition;

    public StageFlag(int number, Func<bool>? condition = null) : base(false) =>
        (isFor, this.condition) = (stage => stage.Stage == number, condition);

    public StageFlag(string id, Func<bool>? condition = null) : base(false) =>
        (isFor, this.condition) = (stage => stage.ID == id, condition);

    public bool IsFor(TutorialStage stage) => isFor(stage);

    internal void Follow(TutorialStage? stage) => Set(stage is not null && IsFor(stage) && condition?.Invoke() != false);
}
