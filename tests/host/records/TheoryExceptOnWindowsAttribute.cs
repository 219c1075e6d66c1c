namespace Cinderlot.Host.Tests;

/// <summary>A theory about what Windows does not do, which the reason says there.</summary>
internal sealed class TheoryExceptOnWindowsAttribute : TheoryAttribute
{
    public TheoryExceptOnWindowsAttribute(string reason) => Skip = OperatingSystem.IsWindows() ? reason : null;
}
