using System.Runtime.CompilerServices;

namespace Tarnel.Tests;

/// <summary>Waits until a condition that depends on other threads is true. The time limit is reached only if the test hangs.</summary>
internal static class Eventually
{
    public static readonly TimeSpan Timeout = TimeSpan.FromMinutes(3);

    public static async Task True(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        long deadline = Environment.TickCount64 + (long)Timeout.TotalMilliseconds;
        while (!condition())
        {
            Assert.True(Environment.TickCount64 < deadline, $"Not true within {Timeout.TotalSeconds} s: {what}");
            await Task.Delay(2);
        }
    }
}
