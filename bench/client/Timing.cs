using System.Diagnostics;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures the duration of an action and prints the result in one line.</summary>
internal static class Timing
{
    public static void Measure(string name, int runs, Action work)
    {
        List<double> milliseconds = [];
        for (int run = 0; run < runs; run++)
        {
            long begun = Stopwatch.GetTimestamp();
            work();
            milliseconds.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }

        Console.WriteLine($"{name}: first {milliseconds[0]:F3} ms, median {milliseconds.Order().ElementAt(runs / 2):F3} ms");
    }
}
