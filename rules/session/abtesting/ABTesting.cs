namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Keeps the player's group in each of the five A/B tests.</summary>
public sealed class ABTesting
{
    // The player's five A/B tests. Their groups are drawn, saved and reported in this order.
    private readonly TestingGroupsBase[] tests;

    public ABTesting(IReadOnlyList<ABTarget> targets, Random random)
    {
        ArgumentNullException.ThrowIfNull(random);
        tests =
        [
            new TestingFtue1(targets, random),
            new TestingFtue2(targets, random),
            new TestingFtue3(targets, random),
            new TestingFtue4(targets, random),
            new Testing10kBalance(targets, random),
        ];
    }

    public ITestingFtue1 Ftue1 => Test<ITestingFtue1>();
    public ITestingFtue2 Ftue2 => Test<ITestingFtue2>();
    public ITestingFtue3 Ftue3 => Test<ITestingFtue3>();
    public ITestingFtue4 Ftue4 => Test<ITestingFtue4>();
    public ITesting10kBalance Balance10k => Test<ITesting10kBalance>();

    /// <summary>
    /// Assigns a group in each test in which the player has none. A new player gets a random group. An existing player gets the group
    /// "irrelevant", which means that he does not take part in the test.
    /// </summary>
    public void Init(bool newUser)
    {
        foreach (TestingGroupsBase test in tests.Where(test => test.Variant is null))
        {
            if (newUser) test.Draw();
            else test.Assign(TestingGroupsBase.IRRELEVANT);
        }
    }

    public void SetVariant(string testingID, string groupID)
    {
        if (string.IsNullOrEmpty(testingID)) throw new ArgumentException("testingID is null or empty");
        if (string.IsNullOrEmpty(groupID)) throw new ArgumentException("groupID is null or empty");

        TestingGroupsBase test = tests.FirstOrDefault(test => test.TestingId == testingID)
            ?? throw new InvalidOperationException($"AB-testing '{testingID}' not found");
        if (test.Variant is not null) throw new InvalidOperationException($"AB-testing '{testingID}' group already exists");

        test.Assign(groupID);
    }

    public IEnumerable<ABVariant> GetVariants() => tests.Select(test => test.Variant).OfType<ABVariant>();

    public IEnumerable<ABVariant> GetActiveVariants() => GetVariants().Where(variant => variant.Active);

    private T Test<T>() => tests.OfType<T>().Single();
}
