namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="Testing10kBalance"/>
public interface ITesting10kBalance : ITestingGroupBase
{
    bool IsNewBalance { get; }

    /// <summary>The suffix of the monster tables that apply to the player's group, or null for the normal tables.</summary>
    string? BalanceSuffix { get; }
}

/// <summary>The A/B test of an alternative balance for all monsters.</summary>
public sealed class Testing10kBalance(IEnumerable<ABTarget> targets, Random random)
    : TestingGroupsBase("10k_balance", targets, random), ITesting10kBalance
{
    public bool IsNewBalance => TrackID == "new_balance";

    public string? BalanceSuffix => IsNewBalance ? TestingId : null;

    protected override string NoVariantText => $"{GetType().Name} does not contain currentVariant";
}
