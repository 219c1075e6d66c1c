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

    public Price.Price GetPrice(ServiceTypeEnum service) => PriceFactory.Create(Rows(service).Single(row => row.Index == steps[service]));

    public void Advance(ServiceTypeEnum service) => MoveTo(service, steps[service] + 1);

    public void Reset() => Restore(ReadOnlyDictionary<ServiceTypeEnum, int>.Empty);

    /// <summary>Takes up saved steps. A service without one starts at its first.</summary>
    public void Restore(IReadOnlyDictionary<ServiceTypeEnum, int> saved)
    {
        foreach (ServiceTypeEnum service in services)
            MoveTo(service, saved.GetValueOrDefault(service));
    }

    private void MoveTo(ServiceTypeEnum service, int step) =>
        steps[service] = Math.Clamp(step, Rows(service).Min(row => row.Index), Rows(service).Max(row => row.Index));

    private IReadOnlyList<StuffService> Rows(ServiceTypeEnum service) => stuff.Get<StuffService>().WithKey(service);
}
