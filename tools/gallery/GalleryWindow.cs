using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Cinderlot.Gallery;

/// <summary>A window with the game state that opens it, or a game state without windows.</summary>
internal sealed record GalleryWindow(Type Place, Type? Window)
{
    /// <summary>The class name of the window's state without "State", or the <see cref="LongName"/> if this is not unique.</summary>
    public string Name { get; init; } = NameOf(Window ?? Place);

    public string LongName => $"{NameOf(Place)}.{NameOf(Window ?? Place)}";

    /// <summary>
    /// The order in which the windows are opened: first the town, then the map, then a battle. The loading screen comes last, because
    /// loading never finishes in the gallery.
    /// </summary>
    public int Order =>
        Place == typeof(GameLoadState) ? 3 : Place == typeof(BattleState) ? 2 : Place == typeof(MapState) ? 1 : 0;

    /// <summary>Whether a battle, an encounter or the search for an opponent goes on behind the window and would disturb others.</summary>
    public bool NeedsNewGame => Place == typeof(BattleState) || Window == typeof(BattleQueueState) || Window == typeof(BattleAnalyzerState);

    private static string NameOf(Type state) => state.Name.Replace("State", "");
}
