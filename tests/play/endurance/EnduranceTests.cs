using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Random play over the whole game. Whatever the server refuses and whatever anybody logs as an error fails it.</summary>
/// <remarks>
/// With a number of minutes in the environment variable <c>ENDURANCE_MINUTES</c> it plays that long, and with one in
/// <c>ENDURANCE_DICE</c> it plays otherwise. A run's diary names its dice: add <c>--logger "console;verbosity=detailed"</c>.
/// </remarks>
public sealed class EnduranceTests(ITestOutputHelper output)
{
    private const int LeastWindows = 12;
    private const long MostGrowth = 20 << 20;

    private static readonly int[] ShortVisits = [80, 60], LongVisits = [100, 50, 150, 1200];

    private static readonly string[] Things =
        ["chest_unsold_lot", "material_plate_common", "mod_random_common", "nanite_red_rare", "contract_rare", "questitem_manual", "questitem_medkit"];

    private static readonly string[] Gear = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "armor_road_vest", "jewelry_slow_watch"];

    private static readonly double Minutes = Read("ENDURANCE_MINUTES");

    private static readonly int Dice = (int)Read("ENDURANCE_DICE");

    private readonly List<long> memory = [];

    [Fact]
    public void Whatever_is_pressed_dragged_or_typed_anywhere_the_server_refuses_nothing_and_agrees_in_the_end()
    {
        long start = Stopwatch.GetTimestamp();
        var visited = new HashSet<string>();
        int dice = Dice;
        do
        {
            visited.UnionWith(Play(dice++));
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
            output.WriteLine($"{visited.Count} windows: {string.Join(' ', visited.Order())}");
        }
        while (Stopwatch.GetElapsedTime(start).TotalMinutes < Minutes);

        Assert.InRange(visited.Count, LeastWindows, int.MaxValue);

        // The first player warms the caches that all share.
        Assert.InRange(memory[^1], 0, memory[Math.Min(1, memory.Count - 1)] + MostGrowth);
    }

    private static double Read(string variable) =>
        double.TryParse(Environment.GetEnvironmentVariable(variable), CultureInfo.InvariantCulture, out double number) ? number : 0;

    private static void Furnish(Seed seed)
    {
        seed.Veteran().Named().Regulars();
        seed.Player.Garage.UnlockAll();
        seed.Player.Tavern.Level = 5;
        foreach (string thing in Things) seed.Give(thing, amount: 3);
        foreach (string gear in Gear) seed.GiveEquipment(gear, RarityEnum.Epic).GiveEquipment(gear);
    }

    /// <summary>One player on a host of his own, who starts the program a few times. In a long run his last visit is a long one too.</summary>
    /// <returns>The windows that he has seen.</returns>
    private IEnumerable<string> Play(int dice)
    {
        using var host = new TestHost(dice % 2 == 0 ? TestWorld.Town : TestWorld.Authored, settings => settings.DeveloperTools = true)
        {
            WithScreens = true,
            Dice = dice,
        };
        TestClient game = host.AddClient().LogIn(dice % 3 == 2 ? null : Furnish);
        host.Clock.Stop();
        var wanderer = new Wanderer(game, new System.Random(dice));
        try
        {
            foreach (int deeds in Minutes > 0 ? LongVisits : ShortVisits)
            {
                for (int deed = 0; deed < deeds; deed++)
                {
                    wanderer.Act();
                    if (deed % 100 == 99) output.WriteLine($"Dice {dice}: {wanderer.Visited.Count} windows, {GC.GetTotalMemory(true) >> 20} MiB");
                }

                wanderer.Restart();
            }
        }
        catch
        {
            output.WriteLine($"With the dice {dice} he did this last:\n{wanderer.Story}");
            throw;
        }

        return wanderer.Visited;
    }
}
