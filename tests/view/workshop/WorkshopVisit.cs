using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Workshop;

/// <summary>Opens the workshop and its windows by clicks, as a player would.</summary>
internal static class WorkshopVisit
{
    /// <summary>Gives the player the resources and materials that the tests need for crafting.</summary>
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

    /// <summary>
    /// Clicks the text with this localization key. Then waits for the server's response and for the animation of the window.
    /// </summary>
    public static void Do(this TestClient game, string key)
    {
        game.Stage.Tap(key);
        game.Settle();
        game.Stage.RunFor(0.4);
    }
}
