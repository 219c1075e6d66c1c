namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A player's group in one A/B test.</summary>
public interface ITestingGroupBase
{
    /// <summary>The id of the player's group.</summary>
    string TrackID { get; }

    string TestingId { get; }

    /// <summary>Whether the player does not take part in the test, usually because he registered before it began.</summary>
    bool IsIrrelevant { get; }
}

/// <summary>Assigns a player to a group of one A/B test.</summary>
public abstract class TestingGroupsBase : ITestingGroupBase
{
    public const string IRRELEVANT = "irrelevant";

    private readonly ABTarget target;
    private readonly Random random;

    protected TestingGroupsBase(string testingId, IEnumerable<ABTarget> targets, Random random)
    {
        this.random = random;
        target = targets.FirstOrDefault(target => target.ID == testingId)
            ?? throw new InvalidOperationException($"[{GetType().Name}] targets dong have TestingId `{testingId}`");
    }

    public string TestingId => target.ID;

    public string TrackID => Variant?.GroupID ?? throw new InvalidOperationException(NoVariantText);

    public bool IsIrrelevant => TrackID == IRRELEVANT;

    /// <summary>The player's group in this test, or null until a group is assigned.</summary>
    public ABVariant? Variant { get; private set; }

    protected virtual string NoVariantText => $"[{GetType().Name}] dont have currentVariant";

    /// <summary>
    /// Selects a random group for a new player. The group with the highest product of weight and random number wins, so the weights 1 and 2
    /// result in probabilities of 25 % and 75 %.
    /// </summary>
    internal void Draw()
    {
        ABGroup winner = Enumerable.MaxBy(target.Groups.Where(group => group.Weight > 0), group => random.NextDouble() * group.Weight)!;
        Variant = new ABVariant(target, winner);
    }

    internal void Assign(string groupID)
    {
        ABGroup group = groupID == IRRELEVANT
            ? new ABGroup(IRRELEVANT, weight: 1)
            : target.Groups.FirstOrDefault(group => group.ID == groupID)
                ?? throw new InvalidOperationException($"Group '{groupID}' not found in AB-testing '{TestingId}'");
        Variant = new ABVariant(target, group);
    }
}
