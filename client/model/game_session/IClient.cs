namespace Brassfold.Cinderlot.Model.Client;

// PENDING(link)
public interface IClient
{
    IClientSession Session { get; }
}
