namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Stands before a switch over a number that somebody else wrote: a message, a save or a table.</summary>
internal static class EnumGuard
{
    /// <summary>The value itself, if it has a name.</summary>
    /// <remarks>The switch then needs no default, and the compiler goes on asking for the kinds that it forgets.</remarks>
    public static T OrThrow<T>(this T value, Func<T, Exception> error) where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw error(value);
}
