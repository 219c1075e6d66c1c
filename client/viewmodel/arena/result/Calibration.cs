using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface ICalibration : IViewModel
{
    IReadOnlyModelItem<int> Current { get; }

    /// <summary>By how much one battle moves the bar.</summary>
    IReadOnlyModelItem<int> Delta { get; }

    IReadOnlyModelItem<int> Required { get; }

    /// <summary>The panel has gone, and the leagues may take its place.</summary>
    IReadOnlyModelItem<bool> FadeCompleted { get; }

    void CompleteFade();
}

/// <summary>Counts the battles that a newcomer fights before he is placed in a league.</summary>
public sealed class Calibration : BaseBindable, ICalibration
{
    private readonly IArenaModel arena;
    private readonly ModelItem<bool> isActive = new(true);
    private readonly ModelItem<bool> fadeCompleted = new(false);

    public Calibration(IArenaModel arena)
    {
        this.arena = arena;
        Bind(arena.RatingType, Follow);
    }

    public IReadOnlyModelItem<bool> IsActive => isActive;
    public IReadOnlyModelItem<int> Current => arena.CalibrationCurrent;
    public IReadOnlyModelItem<int> Delta { get; } = new ModelItem<int>(1);
    public IReadOnlyModelItem<int> Required => arena.CalibrationRequired;
    public IReadOnlyModelItem<bool> FadeCompleted => fadeCompleted;

    public void CompleteFade() => fadeCompleted.Set(true);

    /// <summary>A new season begins with the panel again, and so may another account.</summary>
    private void Follow(RatingType type)
    {
        if (type == RatingType.Calibration) fadeCompleted.Set(false);
        isActive.Set(type == RatingType.Calibration);
    }
}
