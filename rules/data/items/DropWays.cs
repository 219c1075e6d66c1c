namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How a drop can reach a player. Each table is for one way, and the build refuses what cannot come on it.</summary>
[Flags]
public enum DropWays
{
    /// <summary>Out of a chest, which nobody could open with anything else in it.</summary>
    Chest = 1,

    /// <summary>For a lesson, a promo code or a day's tasks. With anything else that could never be completed.</summary>
    Reward = 2,

    /// <summary>At the end of an arena season. Anything else would keep the whole league from logging in.</summary>
    Season = 4,

    /// <summary>Home in the car, after a battle. Anything else would fail the victory, again and again.</summary>
    Car = 8,

    /// <summary>For a job at the outpost. With anything else there would be no new board.</summary>
    Job = 16,
}
