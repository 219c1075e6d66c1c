namespace Cinderlot.Host.Tests;

/// <summary>A theory that is skipped on Windows for the given reason.</summary>
internal sealed class TheoryExceptOnWindowsAttribute : TheoryAttribute
{
    public TheoryExceptOnWindowsAttribute(string reason) => Skip = OperatingSystem.IsWindows() ? reason : null;
}
