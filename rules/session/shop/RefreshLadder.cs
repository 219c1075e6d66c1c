using System.Collections.ObjectModel;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>What a shop's paid refreshes cost. Each service climbs steps of its own, and the last one repeats.</summary>
public sealed class RefreshLadder
{
    private readonly IStuff stuff;
    private readonly ServiceTypeEnum[] services;
    private readonly Dictionary<ServiceTypeEnum, int> steps = [];

    public RefreshLadder(IStuff stuff, params ServiceTypeEnum[] services)
    {
        this.stuff = stuff;
        this.services = services;
        Reset();
    }

    /// <summary>For each service, the step that the next refresh costs.</summary>
    public IReadOnlyDictionary<ServiceTypeEnum, int> Steps => steps;

    public Price.Price GetPrice(ServiceTypeEnum service) => PriceFactory.Create(Rows(service).First(row => row.Index == steps[service]));

    public void Advance(ServiceTypeEnum service) => MoveTo(service, steps[service] + 1);

    public void Reset() => Restore(ReadOnlyDictionary<ServiceTypeEnum, int>.Empty);

    /// <summary>Takes up saved steps. A service without one starts at its first.</summary>
    public void Restore(IReadOnlyDictionary<ServiceTypeEnum, int> saved)
    {
        foreach (ServiceTypeEnum service in services)
            MoveTo(service, saved.GetValueOrDefault(service));
    }

    // A step that the table lacks is passed over: without its price nobody could log in who has reached it.
    private void MoveTo(ServiceTypeEnum service, int step)
    {
        int last = Rows(service).Max(row => row.Index);
        steps[service] = Rows(service).Select(row => row.Index).Where(index => index >= step).DefaultIfEmpty(last).Min();
    }

    private IReadOnlyList<StuffService> Rows(ServiceTypeEnum service) => stuff.Get<StuffService>().WithKey(service);
}
