namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Refuses the negative counts and durations that a table or a save might hold.</summary>
internal static class AdRange
{
    public static int NotNegative(int value, string name) =>
        value < 0 ? throw new ArgumentOutOfRangeException(paramName: null, $"{name} cannot be negative") : value;
}
