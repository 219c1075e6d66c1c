using System.Net;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

// Alone, because the machine's proxy is one for the whole process.
[CollectionDefinition(nameof(ProxyTests), DisableParallelization = true)]
[Collection(nameof(ProxyTests))]
public sealed class ProxyTests : IDisposable
{
    private readonly IWebProxy usual = HttpClient.DefaultProxy;
    private readonly CannedServer proxy = new(200, []);

    public ProxyTests() => HttpClient.DefaultProxy = new ProxyForAll(new Uri($"http://{proxy.Domain}"));

    public void Dispose()
    {
        HttpClient.DefaultProxy = usual;
        proxy.Dispose();
    }

    [Fact]
    public async Task The_backend_on_this_machine_is_reached_directly_and_any_other_through_the_proxy()
    {
        using var local = new CannedServer(200, []);

        await Service(local.Domain).GetFilesAllAsync();
        await Service("backend.example").GetFilesAllAsync();

        Assert.StartsWith("GET http://backend.example/", await proxy.Request);
    }

    private static ZelkorService Service(string domain) => new(new Credentials(7, "key")) { Domain = domain, SslEnabled = false };

    /// <summary>Like the one that HTTP_PROXY sets up when NO_PROXY is not given.</summary>
    private sealed class ProxyForAll(Uri address) : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri GetProxy(Uri destination) => address;

        public bool IsBypassed(Uri host) => false;
    }
}
