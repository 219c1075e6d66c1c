using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View.Downtown;

namespace Cinderlot.Client.View.Tests.Town;

/// <summary>Opens the town for tests, and finds its buildings and buttons.</summary>
internal static class TownVisit
{
    /// <summary>Opens the town for an experienced player. No tutorial starts, and the arena does not ask for a name.</summary>
    public static TestClient Enter(params Installer[] installers)
    {
        TestClient game = TestClient.Watch(seed => seed.Veteran().Named(), null, installers);
        game.Stage.RunFor(0.2);
        Assert.IsType<DowntownEntryState>(game.Window);
        return game;
    }

    public static BuildingView Building(this TestClient game, BuildingType type) =>
        game.Stage.Views<BuildingView>().Single(view => view.Type == type);

    public static BuildingView ScrollTo(this TestClient game, BuildingType type)
    {
        game.Stage.Views<DowntownView>().Single().FocusBuilding(type);
        game.Stage.RunFor(0.1);
        return game.Building(type);
    }

    public static void EnterBuilding(this TestClient game, BuildingType type)
    {
        game.Stage.Click(game.ScrollTo(type).GetInChildren<BuildingSigns>()!.NameText);
        game.Stage.RunFor(0.5);
    }

    /// <summary>Clicks the last visible image with this name in the tree, for example the icon of a button.</summary>
    public static void TapImage(this TestClient game, string name)
    {
        game.Stage.Click(game.Stage.Views<Image>().Last(image => image.Sprite?.Name.EndsWith($"/{name}") == true && image.IsShown()));
        game.Stage.RunFor(0.2);
    }

    public static IEnumerable<DefaultAnimatedView> ShownWindows(this TestClient game) =>
        game.Stage.Views<DefaultAnimatedView>().Where(window => window.IsShown());
}
