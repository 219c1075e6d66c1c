using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface ICalibration : IViewModel
{
    IReadOnlyModelItem<int> Current { get; }

    /// <summary>The progress that one battle adds. Always 1, because the progress is the number of battles.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<int> Delta { get; }

    IReadOnlyModelItem<int> Required { get; }

    /// <summary>Whether the calibration panel has disappeared, so that the leagues can be shown instead.</summary>
    IReadOnlyModelItem<bool> FadeCompleted { get; }

    void CompleteFade();
}

/// <summary>Shows how many of the battles that determine his league the player has fought in this season.</summary>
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

    /// <summary>Activates the panel during the calibration, which starts again in each season.</summary>
    private void Follow(RatingType type)
    {
        if (type == RatingType.Calibration) fadeCompleted.Set(false);
        isActive.Set(type == RatingType.Calibration);
    }
}
