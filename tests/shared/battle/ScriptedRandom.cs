namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>
/// Returns the given numbers, then always 50, or the closest number in the requested range. With the default effect, 50 is a hit, but not a
/// critical one.
/// </summary>
internal sealed class ScriptedRandom(params int[] rolls) : ISerializableRandom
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
