namespace Brassfold.Cinderlot;

/// <summary>Helps texts into messages, whose fields refuse null.</summary>
public static class StringExtentions
{
    public static string NotNull(this string? target) => target ?? "";
}
