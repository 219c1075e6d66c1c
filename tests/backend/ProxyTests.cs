/*
 * Checks that ZelkorService goes through the default proxy of the process, except for a backend on
 * the local machine. The constructor installs ProxyForAll, which sends each address to a
 * CannedServer and never grants a bypass, so the exception cannot come from the proxy settings.
 * Dispose puts the usual proxy back for later tests.
 */
using System.Net;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

// Not parallel to other tests, because the default proxy applies to the whole process.
[CollectionDefinition(nameof(ProxyTests), DisableParallelization = true)]
[Collection(nameof(ProxyTests))]
public sealed class ProxyTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so this still gets the proxy that was
    /// set before.
    /// </summary>
    private readonly IWebProxy usual = HttpClient.DefaultProxy;
    private readonly CannedServer proxy = new(200, []);

    public ProxyTests() => HttpClient.DefaultProxy = new ProxyForAll(new Uri($"http://{proxy.Domain}"));

    public void Dispose()
    {
        HttpClient.DefaultProxy = usual;
        proxy.Dispose();
    }

    [Fact]
    public async Task The_proxy_is_used_for_all_backends_except_a_local_one()
    {
        using var local = new CannedServer(200, []);

        // The local backend comes first on purpose: if its request went to the proxy, it would use
        // up the only answer there and the last check would see the wrong address.
        await Service(local.Domain).GetFilesAllAsync();
        await Service("backend.example").GetFilesAllAsync();

        Assert.StartsWith("GET http://backend.example/", await proxy.Request);
    }

    private static ZelkorService Service(string domain) => new(new Credentials(7, "key")) { Domain = domain, SslEnabled = false };

    /// <summary>A proxy for all addresses, as ALL_PROXY defines it without NO_PROXY.</summary>
    private sealed class ProxyForAll(Uri address) : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri GetProxy(Uri destination) => address;

        public bool IsBypassed(Uri host) => false;
    }
}
