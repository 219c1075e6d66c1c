using System.Diagnostics;

namespace Tarnel.Util;

/// <summary>The time that one task may use a thread of the pool before it lets others run.</summary>
internal readonly struct PoolTurn()
{
    private static readonly TimeSpan Length = TimeSpan.FromMilliseconds(1);

    private readonly long began = Stopwatch.GetTimestamp();

    public bool IsOver => Stopwatch.GetElapsedTime(began) > Length;
}
