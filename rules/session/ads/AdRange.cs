namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Rejects negative counts and durations from tables and saved records.</summary>
internal static class AdRange
{
    public static int NotNegative(int value, string name) =>
        value < 0 ? throw new ArgumentOutOfRangeException(paramName: null, $"{name} cannot be negative") : value;
}
