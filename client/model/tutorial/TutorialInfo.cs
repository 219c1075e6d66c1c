namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>One stage of a tutorial. <paramref name="Stage"/> is the number under which the stage is saved.</summary>
public sealed record TutorialStage(int Stage, string ID, string MessageKey, string IconID, bool SaveRequired);

/// <summary>A tutorial and the player's progress in it.</summary>
public sealed class TutorialInfo
{
    private readonly List<TutorialStage> stages;

    /// <summary>Creates a tutorial. If <paramref name="currentStage"/> matches none of its stages, the tutorial is complete.</summary>
    public TutorialInfo(TutorialEnum tutorial, TutorialGroupEnum group, IEnumerable<TutorialStage> stages, int currentStage)
    {
        ArgumentNullException.ThrowIfNull(stages);
        this.stages = [.. stages];
        if (this.stages.Count == 0) throw new ArgumentException("stages has no any stages");

        Tutorial = tutorial;
        TutorialGroup = group;
        Current = this.stages.Find(stage => stage.Stage == currentStage);
    }

    public TutorialEnum Tutorial { get; }

    public TutorialGroupEnum TutorialGroup { get; }

    public IReadOnlyList<TutorialStage> Stages => stages;

    public TutorialStage? Current { get; private set; }

    public bool Complete => Current is null;

    /// <summary>
    /// Moves to the stage at <paramref name="index"/>. If the index is greater than that of the last stage, the tutorial is complete.
    /// </summary>
    public TutorialStage? GetStage(int index)
    {
        if (Complete) throw new InvalidOperationException("NextStage called of finished sequence");

        Current = index < stages.Count ? stages[index] : null;
        return Current;
    }

    public TutorialStage? NextStage(int count) => GetStage(stages.IndexOf(Current!) + count);
}
