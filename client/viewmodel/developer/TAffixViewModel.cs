using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>An affix selected for a mod, with its value.</summary>
public sealed class TAffixViewModel
{
    private readonly TAffix affix;

    public TAffixViewModel(TAffix affix, decimal deviation)
    {
        this.affix = affix;
        var amount = (decimal)affix.Value;
        Min = Math.Max(1, Mathf.RoundToInt(amount * (1 - deviation)));
        Max = Math.Max(Min, Mathf.RoundToInt(amount * (1 + deviation)));
        Value = (Min + Max) / 2;
    }

    public string Key => affix.Key;

    public int Min { get; }

    public int Max { get; }

    public int Value { get; private set; }

    public void Set(float value) => Value = Math.Clamp((int)value, Min, Max);

    internal TAffixSlot ToSlot() => new([affix with { Roll = (decimal)Value / Max }]);
}
