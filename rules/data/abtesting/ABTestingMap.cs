namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One group of an A/B test.</summary>
public sealed class ABTestingMap : BaseItem
{
    [Indexed]
    public string TestingId { get; init; } = "";

    public string TestingGroupId { get; init; } = "";
    public int Weight { get; init; }

    /// <summary>The analytics property that reports the player's group.</summary>
    public string FirebaseUserProperty { get; init; } = "";

    public bool Active { get; init; }
}
