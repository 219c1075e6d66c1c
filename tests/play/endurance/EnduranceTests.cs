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
    private const int DeedsAStart = 100;

    private static readonly string[] Things =
        ["chest_unsold_lot", "material_plate_common", "mod_random_common", "nanite_red_rare", "contract_rare", "questitem_manual", "questitem_medkit"];

    private static readonly string[] Gear = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "armor_road_vest", "jewelry_slow_watch"];

    private static readonly double Minutes = Read("ENDURANCE_MINUTES");

    private static readonly int Dice = (int)Read("ENDURANCE_DICE");

    [Fact]
    public void Whatever_is_pressed_dragged_or_typed_anywhere_the_server_refuses_nothing_and_agrees_in_the_end()
    {
        long start = Stopwatch.GetTimestamp();
        int dice = Dice;
        do
        {
            Play(dice++, starts: Minutes > 0 ? 10 : 2);
        }
        while (Stopwatch.GetElapsedTime(start).TotalMinutes < Minutes);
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

    /// <summary>One player on a host of his own, who starts the program a few times.</summary>
    private void Play(int dice, int starts)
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
            for (int start = 0; start < starts; start++)
            {
                for (int deed = 0; deed < DeedsAStart; deed++) wanderer.Act();
                output.WriteLine($"Dice {dice}, start {start}: {wanderer.Visited.Count} windows, {GC.GetTotalMemory(forceFullCollection: true) >> 20} MiB");
                wanderer.Restart();
            }
        }
        catch
        {
            output.WriteLine($"With the dice {dice} he did this last:\n{wanderer.Story}");
            throw;
        }
    }
}
