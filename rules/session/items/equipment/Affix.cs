namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A bonus that an affix slot can give.</summary>
public interface IAffix
{
    string Key { get; }

    StatType Type { get; }

    float Delta { get; set; }

    float Value { get; }
}

/// <summary>A bonus that consists of the amount from the table and <see cref="Delta"/>, which is 0 unless a caller changes it.</summary>
public sealed class Affix : IAffix
{
    private readonly int amount;

    public Affix(string key, StatType type, int value)
    {
        if (string.IsNullOrEmpty(key)) throw new ArgumentException(nameof(key));
        if (type == StatType.None) throw new ArgumentOutOfRangeException(nameof(StatType), (int)type, "Unnasigned type of stat");
        if (value <= 0) throw new ArgumentOutOfRangeException(nameof(value), value, "Invlid stat value");

        Key = key;
        Type = type;
        amount = value;
    }

    public string Key { get; }

    public StatType Type { get; }

    public float Delta
    {
        get;
        set => field = Math.Abs(value) < amount ? value : throw new InvalidOperationException("Applying delta cause invalid value");
    }

    public float Value => amount + Delta;
}
