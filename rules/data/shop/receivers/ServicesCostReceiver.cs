namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the prices of paid services. The prices of a service in one currency must be numbered without gaps, so that every purchase has
/// one price.
/// </summary>
public sealed class ServicesCostReceiver() : FileReceiver<StuffService>("ShopServices.csv")
{
    private const int FirstStep = 1;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (IGrouping<(ServiceTypeEnum Service, string Currency), StuffService> ladder in Items.GroupBy(row => (row.Key, row.Type)))
        {
            int expected = Math.Min(FirstStep, ladder.Min(step => step.Index));
            foreach (StuffService step in ladder.OrderBy(step => step.Index))
            {
                if (step.Index != expected)
                    AddBuildError(step.At(nameof(step.Index)), $"{step.Key} has step {step.Index} for {step.Type} instead of {expected}. ");
                expected = step.Index + 1;
            }
        }
    }
}
