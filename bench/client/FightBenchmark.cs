using Brassfold.Cinderlot.Tests.Play;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the frame times and the processor usage during a battle of four heroes against four monsters with automatic control.
/// </summary>
internal static class FightBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        var field = new TestBattle(game);
        field.Attack("squad_ridgebacks_all").Auto();
        using var meter = new WindowMeter(game.Stage.FirstScene.GetAll<MainBehaviour>().Single().Owner);
        meter.Passed += game.Host.Clock.Advance;

        for (int part = 1; !field.IsDecided; part++)
            meter.Measure($"a fight of {field.Heroes.Count} against {field.Monsters.Count}, part {part}");
    }
}
