using Cinderlot.Client.View.Tests.Downtown;

namespace Cinderlot.Client.View.Tests.Workshop;

/// <summary>Finds its way about the workshop on the screen.</summary>
internal static class Bench
{
    /// <summary>Fills the stores with all that a craft can ask for.</summary>
    public static Seed Supply(this Seed seed)
    {
        foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys.ToArray()) seed.Set(resource, 20_000);
        return seed.Give("material_plate_common", 6).Give("material_barrel_common", 6).Give("material_barrel_uncommon", 6);
    }

    public static void EnterWorkshop(this TestClient game)
    {
        game.ScrollTo(BuildingType.Workshop);
        game.Do("downtown_building_name_workshop");
    }

    /// <summary>Taps the words, and lets the answer come and the window move.</summary>
    public static void Do(this TestClient game, string key)
    {
        game.Stage.Tap(key);
        game.Settle();
        game.Stage.RunFor(0.4);
    }
}
