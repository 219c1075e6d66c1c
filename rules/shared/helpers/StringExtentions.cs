namespace Brassfold.Cinderlot;

public static class StringExtentions
{
    public static string NotNull(this string? target) => target ?? "";
}
