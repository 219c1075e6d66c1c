namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the A/B tests and checks that the server can create them for a new player.</summary>
public sealed class ABTestingReceiver() : FileReceiver<ABTestingMap>("ABTesting.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        // First creates each test alone, so that an error contains the position of the test.
        foreach (IGrouping<string, ABTestingMap> test in Items.GroupBy(row => row.TestingId))
            MustBuild(test.First().At(nameof(ABTestingMap.TestingId)), () => ABTestingFactory.GetTarget([.. test]));
        MustBuild(place: null, () => ABTestingFactory.Create(stuff, new Random()));
    }
}
