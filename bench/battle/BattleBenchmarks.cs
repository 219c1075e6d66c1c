using BenchmarkDotNet.Attributes;
using Brassfold.Cinderlot.Tests.Shared;

namespace Brassfold.Cinderlot.Bench;

/// <summary>What battles of four against four cost on one core; the server replays every turn of every player.</summary>
[MemoryDiagnoser]
[InProcess]
public class BattleBenchmarks
{
    private const int Battles = 50;
    private const int Turns = 5000;

    private readonly List<(int Seed, List<Skirmish.Move> Moves)> recordings = [];
    private readonly SerializableRandom random = new(1, 0);

    [GlobalSetup]
    public void RecordBattles()
    {
        recordings.Clear();
        for (int seed = 1, recorded = 0; recorded < Turns; seed++)
        {
            var skirmish = Skirmish.Start(seed);
            List<Skirmish.Move> moves = [];
            for (; !skirmish.IsOver && recorded < Turns; recorded++)
                moves.Add(skirmish.PlayTurn());
            recordings.Add((seed, moves));
        }
    }

    /// <summary>Building both squads and letting the AI fight it out.</summary>
    [Benchmark(OperationsPerInvoke = Battles)]
    public void WholeBattle()
    {
        for (int seed = 1; seed <= Battles; seed++)
        {
            var skirmish = Skirmish.Start(seed);
            while (!skirmish.IsOver)
                skirmish.PlayTurn();
        }
    }

    /// <summary>One reported turn, with its share of building the squads.</summary>
    [Benchmark(OperationsPerInvoke = Turns)]
    public void ReplayedTurn()
    {
        foreach ((int seed, List<Skirmish.Move> moves) in recordings)
            moves.ForEach(Skirmish.Start(seed).Replay);
    }

    [Benchmark]
    public bool Roll() => FightController<TestFighter>.IsHitted(62.5m, random, forceHit: false);
}
