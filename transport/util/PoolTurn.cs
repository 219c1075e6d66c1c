using System.Diagnostics;

namespace Tarnel.Util;

/// <summary>The time slice in which one caller may keep a thread of the pool, before he gives way to whoever else waits for it.</summary>
internal readonly struct PoolTurn()
{
    private static readonly TimeSpan Length = TimeSpan.FromMilliseconds(1);

    private readonly long began = Stopwatch.GetTimestamp();

    public bool IsOver => Stopwatch.GetElapsedTime(began) > Length;
}
