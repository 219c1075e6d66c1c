namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One group of an A/B test.</summary>
public sealed class ABTestingMap : BaseItem
{
    [Indexed]
    public string TestingId { get; init; } = "";

    public string TestingGroupId { get; init; } = "";

    /// <summary>How likely a new player gets into the group, beside the weights of the test's others.</summary>
    public int Weight { get; init; }

    /// <summary>The analytics property that reports the player's group.</summary>
    public string FirebaseUserProperty { get; init; } = "";

    /// <summary>Must be the same for the whole test. Players of a test that is off all get its one group with a weight.</summary>
    public bool Active { get; init; }
}
