namespace Brassfold.Cinderlot.View;

public interface ITimmerProgressCalculator
{
    /// <summary>The remaining part of the timer's interval, from 0 to 1.</summary>
    IReadOnlyModelItem<float> UpdateIntervalProgress { get; }

    /// <summary>The remaining time of the timer's interval, in seconds.</summary>
    IReadOnlyModelItem<float> UpdateIntervalTimeDelta { get; }

    TimeSpan ProgressTimeSpan { get; }
}
