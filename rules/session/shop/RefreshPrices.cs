using System.Collections.ObjectModel;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>
/// Determines the prices of a shop's paid refreshes. They rise with each refresh, separately for each service, until the last row of the
/// table.
/// </summary>
public sealed class RefreshPrices
{
    private readonly IStuff stuff;
    private readonly ServiceTypeEnum[] services;
    private readonly Dictionary<ServiceTypeEnum, int> steps = [];

    public RefreshPrices(IStuff stuff, params ServiceTypeEnum[] services)
    {
        this.stuff = stuff;
        this.services = services;
        Reset();
    }

    /// <summary>The row in the price table for the next refresh, for each service.</summary>
    public IReadOnlyDictionary<ServiceTypeEnum, int> Steps => steps;

    public Price.Price GetPrice(ServiceTypeEnum service) => PriceFactory.Create(Rows(service).First(row => row.Index == steps[service]));

    public void Advance(ServiceTypeEnum service) => MoveTo(service, steps[service] + 1);

    public void Reset() => Restore(ReadOnlyDictionary<ServiceTypeEnum, int>.Empty);

    /// <summary>Restores the saved rows. A service without a saved row starts at the first one.</summary>
    public void Restore(IReadOnlyDictionary<ServiceTypeEnum, int> saved)
    {
        foreach (ServiceTypeEnum service in services)
            MoveTo(service, saved.GetValueOrDefault(service));
    }

    // Selects the row in the price table for the next refresh. If the table does not contain this row, the next existing one or the last
    // one is used. Otherwise, the refresh would have no price, and players who have reached this row could not log in.
    private void MoveTo(ServiceTypeEnum service, int step)
    {
        int last = Rows(service).Max(row => row.Index);
        steps[service] = Rows(service).Select(row => row.Index).Where(index => index >= step).DefaultIfEmpty(last).Min();
    }

    private IReadOnlyList<StuffService> Rows(ServiceTypeEnum service) => stuff.Get<StuffService>().WithKey(service);
}
