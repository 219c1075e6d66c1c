using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Cinderlot.Gallery;

/// <summary>A window in the place that opens it, or the one window of a place without any.</summary>
internal sealed record Exhibit(Type Place, Type? Window)
{
    /// <summary>Two windows of different places may have one class name.</summary>
    public string Name { get; init; } = NameOf(Window ?? Place);

    public string LongName => $"{NameOf(Place)}.{NameOf(Window ?? Place)}";

    /// <summary>
    /// The way leads from the town over the map into a fight, and not back. The loading is held up, and so ends every way.
    /// </summary>
    public int Distance =>
        Place == typeof(GameLoadState) ? 3 : Place == typeof(BattleState) ? 2 : Place == typeof(MapState) ? 1 : 0;

    /// <summary>Whether a fight, or the search for an opponent, goes on behind the window and would disturb the next one.</summary>
    public bool IsLast => Place == typeof(BattleState) || Window == typeof(BattleQueueState) || Window == typeof(BattleAnalyzerState);

    private static string NameOf(Type state) => state.Name.Replace("State", "");
}
