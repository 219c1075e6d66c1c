namespace Brassfold.Cinderlot.Model.Client;

/// <summary>
/// Whether the client is waiting for a response. Becomes false when the status of the connection changes, because the response then never
/// arrives.
/// </summary>
public sealed class PendingRequest : ModelItem<bool>
{
    public PendingRequest(IClient client) : base(false) => client.StatusChanged += _ => Set(false);
}
