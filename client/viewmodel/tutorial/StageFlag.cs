using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>True while a tutorial is at a certain stage, given by its number or ID, and the additional condition is met.</summary>
public sealed class StageFlag : ModelItem<bool>
{
    private readonly Func<TutorialStage, bool> isFor;
    private readonly Func<bool>? also;

    public StageFlag(int number, Func<bool>? also = null) : base(false) => (isFor, this.also) = (stage => stage.Stage == number, also);

    public StageFlag(string id, Func<bool>? also = null) : base(false) => (isFor, this.also) = (stage => stage.ID == id, also);

    public bool IsFor(TutorialStage stage) => isFor(stage);

    internal void Follow(TutorialStage? stage) => Set(stage is not null && IsFor(stage) && also?.Invoke() != false);
}
