namespace Brassfold.Cinderlot;

/// <summary>Prevents null values in message fields, which do not allow them.</summary>
public static class StringExtentions
{
    public static string NotNull(this string? target) => target ?? "";
}
