namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the A/B tests and checks them by building them as a session would.</summary>
public sealed class ABTestingReceiver() : FileReceiver<ABTestingMap>("ABTesting.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        // First one by one, so that a failure can point at its test.
        foreach (IGrouping<string, ABTestingMap> test in Items.GroupBy(row => row.TestingId))
            MustBuild(test.First().At(nameof(ABTestingMap.TestingId)), () => ABTestingFactory.GetTarget([.. test]));
        MustBuild(place: null, () => ABTestingFactory.Create(stuff, new Random()));
    }
}
