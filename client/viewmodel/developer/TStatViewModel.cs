using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>A bonus that a talisman can have, with its value.</summary>
public sealed class TStatViewModel(StatInterval range)
{
    public StatType Type => range.Type;

    public decimal Min => range.Min.Value;

    public decimal Max => range.Max.Value;

    public decimal Value { get; private set; } = range.Min.Value;

    /// <summary>Sets the value, rounded to one decimal and limited to the valid range.</summary>
    public void Set(float value) => Value = Math.Clamp(Math.Round((decimal)value, 1), Min, Max);
}
