namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// The sources from which players get drops. The build checks each table for one source and rejects drops that this source cannot give.
/// </summary>
[Flags]
public enum DropSources
{
    /// <summary>
    /// The contents of a chest. If a chest contained a drop without this flag, players could not open it. With common equipment, they could
    /// not even log in.
    /// </summary>
    Chest = 1,

    /// <summary>
    /// A reward for a tutorial, a promo code, or daily or weekly tasks. If it contained a drop without this flag, players could not
    /// complete the tutorial or redeem the code. With such a reward for tasks, they would lose the connection at each login.
    /// </summary>
    Reward = 2,

    /// <summary>
    /// A reward at the end of an arena season. If it contained a drop without this flag, players of the league could not log in.
    /// </summary>
    Season = 4,

    /// <summary>
    /// Loot that the car brings home after a battle. If a drop without this flag were drawn, the player could not complete the battle.
    /// </summary>
    Battle = 8,

    /// <summary>
    /// A reward for a mission at the outpost. If it contained a drop without this flag, the outpost could not offer new missions, and new
    /// players could not log in.
    /// </summary>
    Mission = 16,
}
