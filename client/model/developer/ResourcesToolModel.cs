using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Developer;

public interface IResourcesToolModel : IToolModel
{
    void Send(CurrencyEnum currency, int amount);
    void Send(ResourceEnum resource, int amount);
}

/// <summary>Sets the player's amount of a currency or resource.</summary>
public sealed class ResourcesToolModel(ToolBox box, IClient client) : ToolModel(box), IResourcesToolModel
{
    public void Send(CurrencyEnum currency, int amount) => Await(client.Session.ForceCurrency(currency, amount));

    public void Send(ResourceEnum resource, int amount) => Await(client.Session.ForceResource(resource, amount));

    protected override void OnOpened() => Await(Task.CompletedTask);
}
