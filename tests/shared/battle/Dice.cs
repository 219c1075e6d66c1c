namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>Gives the numbers it was handed, and after them 50: for the usual effect, a hit that is not critical.</summary>
internal sealed class Dice(params int[] rolls) : ISerializableRandom
{
    public const int Hit = 50;
    public const int Miss = 99;
    public const int Critical = 0;
    public const int Plain = 99;

    public int Seed => 0;

    public int Step => Ranges.Count;

    public List<(int Min, int Max)> Ranges { get; } = [];

    public int Next() => Next(0, int.MaxValue);

    public int Next(int min, int max)
    {
        int roll = Step < rolls.Length ? rolls[Step] : Math.Clamp(Hit, min, max - 1);
        Ranges.Add((min, max));
        return roll;
    }

    public ISerializableRandom Clone() => throw new NotSupportedException();
}
