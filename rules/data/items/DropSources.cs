namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// The sources from which players get drops. Each table belongs to one source. The build rejects drops that this source cannot give.
/// </summary>
[Flags]
public enum DropSources
{
    /// <summary>A chest. If it contained any other type of drop, players could not open it.</summary>
    Chest = 1,

    /// <summary>
    /// A reward for a tutorial, a promo code or daily tasks. With any other type of drop, players could never complete the tutorial or
    /// task.
    /// </summary>
    Reward = 2,

    /// <summary>A reward at the end of an arena season. With any other type of drop, players of the league could not log in.</summary>
    Season = 4,

    /// <summary>Loot that the car brings home after a battle. With any other type of drop, the victory would fail every time.</summary>
    Battle = 8,

    /// <summary>A reward for a mission at the outpost. With any other type of drop, the outpost could not offer new missions.</summary>
    Mission = 16,
}
