namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates a player's A/B tests from the table and the saved record.</summary>
public static class ABTestingFactory
{
    /// <summary>Creates the tests from the table. No groups are assigned yet.</summary>
    public static ABTesting Create(IStuff stuff, Random random) => new(GetTargets(stuff), random);

    public static ABTesting Create(IEnumerable<Save.V5.ABTesting> saveVariants, IStuff stuff, Random random)
    {
        ABTesting testing = Create(stuff, random);
        foreach (Save.V5.ABTesting saved in saveVariants)
            testing.SetVariant(saved.TargetID, saved.GroupID);
        return testing;
    }

    public static List<Save.V5.ABTesting> GetSave(ABTesting abTesting) =>
        [.. abTesting.GetVariants().Select(variant => new Save.V5.ABTesting(variant.TestingID, variant.GroupID))];

    /// <summary>Creates a test from its table rows.</summary>
    internal static ABTarget GetTarget(IReadOnlyList<ABTestingMap> rows)
    {
        ABTestingMap first = rows[0];
        if (rows.Any(row => row.FirebaseUserProperty != first.FirebaseUserProperty)) throw Contains("ambiguous firebase user properties");
        if (rows.Any(row => row.Active != first.Active)) throw Contains("ambiguous active values");
        if (rows.All(row => row.Weight == 0) || rows.Any(row => row.Weight < 0)) throw Contains("invalid weights");
        if (!first.Active && rows.Count(row => row.Weight > 0) > 1) throw Contains("multiply valuable weights while inactive");

        IEnumerable<ABGroup> groups = rows.Select(row => new ABGroup(row.TestingGroupId, row.Weight));
        return new ABTarget(first.TestingId, first.FirebaseUserProperty, groups, first.Active);

        InvalidOperationException Contains(string fault) => new($"'{first.TestingId}' contains {fault}");
    }

    private static ABTarget[] GetTargets(IStuff stuff)
    {
        ABTarget[] targets = [.. stuff.Get<ABTestingMap>().GroupBy(row => row.TestingId).Select(test => GetTarget([.. test]))];
        if (targets.Where(target => target.Active).CountBy(target => target.FirebaseUserProperty).Any(property => property.Value > 1))
            throw new InvalidOperationException("Multiply active targets with same firebase user property");
        return targets;
    }
}
