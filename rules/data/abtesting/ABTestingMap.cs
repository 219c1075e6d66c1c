namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One group of an A/B test.</summary>
public sealed class ABTestingMap : BaseItem
{
    [Indexed]
    public string TestingId { get; init; } = "";

    public string TestingGroupId { get; init; } = "";

    /// <summary>
    /// The weight with which new players are assigned to this group. The shares are not proportional to the weights: two groups with the
    /// weights 1 and 2 get 25 % and 75 % of the players.
    /// </summary>
    public int Weight { get; init; }

    /// <summary>The analytics property that reports the player's group.</summary>
    public string FirebaseUserProperty { get; init; } = "";

    /// <summary>
    /// Whether the test is running. All groups of a test have the same value. If a test is not running, only one of its groups has a
    /// weight, and all new players get this group.
    /// </summary>
    public bool Active { get; init; }
}
