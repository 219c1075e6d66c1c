using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>A bonus that a talisman can have, and the value chosen for it.</summary>
public sealed class TStatViewModel(StatInterval range)
{
    public StatType Type => range.Type;

    public decimal Min => range.Min.Value;

    public decimal Max => range.Max.Value;

    public decimal Value { get; private set; } = range.Min.Value;

    /// <summary>Takes the nearest tenth within the range.</summary>
    public void Set(float value) => Value = Math.Clamp(Math.Round((decimal)value, 1), Min, Max);
}
