namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Whether the server still owes an answer. Once the connection changes it never comes, and nobody need wait any more.</summary>
public sealed class PendingRequest : ModelItem<bool>
{
    public PendingRequest(IClient client) : base(false) => client.StatusChanged += _ => Set(false);
}
