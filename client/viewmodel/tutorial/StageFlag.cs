using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>True while its provider's tutorial stands at one stage, named by number or by id, and there is something to point at.</summary>
public sealed class StageFlag : ModelItem<bool>
{
    private readonly Func<TutorialStage, bool> matches;

    public StageFlag(int number, Func<bool>? also = null) : base(false) =>
        matches = stage => stage.Stage == number && also?.Invoke() != false;

    public StageFlag(string id, Func<bool>? also = null) : base(false) => matches = stage => stage.ID == id && also?.Invoke() != false;

    internal void Follow(TutorialStage? stage) => Set(stage is not null && matches(stage));
}
