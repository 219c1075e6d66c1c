namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>The services that the shop sells, with the player's number of uses.</summary>
public sealed class Services(IEnumerable<Service> services)
{
    public IReadOnlyDictionary<ServiceTypeEnum, Service> ServicesDict { get; } = services.ToDictionary(service => service.Key);

    /// <summary>Finds a service by its name in tables and offers.</summary>
    public Service Get(string name) => ServicesDict[Enum.Parse<ServiceTypeEnum>(name)];
}
