using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>True while its provider's tutorial stands at one stage, named by number or by id, and there is something to point at.</summary>
public sealed class StageFlag : ModelItem<bool>
{
    private readonly Func<TutorialStage, bool> isFor;
    private readonly Func<bool>? also;

    public StageFlag(int number, Func<bool>? also = null) : base(false) => (isFor, this.also) = (stage => stage.Stage == number, also);

    public StageFlag(string id, Func<bool>? also = null) : base(false) => (isFor, this.also) = (stage => stage.ID == id, also);

    public bool IsFor(TutorialStage stage) => isFor(stage);

    internal void Follow(TutorialStage? stage) => Set(stage is not null && IsFor(stage) && also?.Invoke() != false);
}
