namespace Brassfold.Cinderlot.View;

public interface IViewModelWithTimerLogick
{
    /// <summary>The local time at which the current interval of the timer ends.</summary>
    DateTime NextUpdateDateTime { get; }

    /// <summary>The length of the timer's interval, in seconds.</summary>
    float UpdateInterval { get; }
}

/// <summary>Calculates in each frame how much of a repeating interval remains.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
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
