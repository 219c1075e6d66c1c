namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Validates enumerations from messages, records and tables before a switch.</summary>
internal static class EnumGuard
{
    /// <summary>Returns the value if it is a defined member. Otherwise throws the given error.</summary>
    /// <remarks>The switch then needs no default case, so the compiler reports missing members.</remarks>
    public static T OrThrow<T>(this T value, Func<T, Exception> error) where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw error(value);
}
