namespace Brassfold.Cinderlot.View;

public interface IViewModelWithTimerLogick
{
    /// <summary>In local time.</summary>
    DateTime NextUpdateDateTime { get; }

    /// <summary>In seconds.</summary>
    float UpdateInterval { get; }
}

public interface ITimmerProgressCalculator
{
    /// <summary>The share of the interval that is left.</summary>
    IReadOnlyModelItem<float> UpdateIntervalProgress { get; }

    /// <summary>The seconds that are left.</summary>
    IReadOnlyModelItem<float> UpdateIntervalTimeDelta { get; }

    TimeSpan ProgressTimeSpan { get; }
}

/// <summary>Works out in each frame how much of a repeating interval is left.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public abstract class ATimmerProgressCalculator<T> : Behaviour, ITimmerProgressCalculator where T : class, IViewModelWithTimerLogick
{
    private readonly ModelItem<float> updateIntervalProgress = new(0);
    private readonly ModelItem<float> updateIntervalTimeDelta = new(0);

    public IReadOnlyModelItem<float> UpdateIntervalProgress => updateIntervalProgress;

    public IReadOnlyModelItem<float> UpdateIntervalTimeDelta => updateIntervalTimeDelta;

    public TimeSpan ProgressTimeSpan { get; private set; }

    protected T? ViewModel { get; private set; }

    public void Initialize(T viewModel) => ViewModel = viewModel;

    protected override void OnFrame()
    {
        if (ViewModel is null) return;

        ProgressTimeSpan = ViewModel.NextUpdateDateTime - Time.LocalNow;
        updateIntervalTimeDelta.Set(Math.Clamp((float)ProgressTimeSpan.TotalSeconds, 0, ViewModel.UpdateInterval));
        updateIntervalProgress.Set(updateIntervalTimeDelta.Value / ViewModel.UpdateInterval);
    }
}
