using System.Net;

namespace Zelkor.ZelkorLib.Service;

/// <summary>
/// Uses the system's proxy for all addresses except loopback addresses. Otherwise, .NET would also use a proxy from an environment
/// variable for 127.0.0.1.
/// </summary>
internal sealed class ProxyExceptLoopback : IWebProxy
{
    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
