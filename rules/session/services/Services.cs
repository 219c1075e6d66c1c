namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>The player's state in each service that the shop sells.</summary>
public sealed class Services(IEnumerable<Service> services)
{
    public IReadOnlyDictionary<ServiceTypeEnum, Service> ServicesDict { get; } = services.ToDictionary(service => service.Key);

    /// <summary>The service by the name that tables and offers use for it.</summary>
    public Service Get(string name) => ServicesDict[Enum.Parse<ServiceTypeEnum>(name)];
}
