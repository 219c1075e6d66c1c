using System.Runtime.CompilerServices;

namespace Tarnel.Tests;

/// <summary>Waits for what other threads do, with a limit that only a hang reaches.</summary>
internal static class Eventually
{
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    public static async Task True(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        long deadline = Environment.TickCount64 + (long)Patience.TotalMilliseconds;
        while (!condition())
        {
            Assert.True(Environment.TickCount64 < deadline, $"Never came true: {what}");
            await Task.Delay(2);
        }
    }
}
