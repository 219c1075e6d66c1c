using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tarnel.Networking;

namespace Cinderlot.Host.Web;

/// <summary>
/// Runs the HTTP server of the web API. Only the host's settings apply to it, and not the configuration files and environment variables of
/// ASP.NET Core.
/// </summary>
internal sealed class WebServer(WebApplication application) : IAsyncDisposable
{
    private static readonly TimeSpan TimeForDownloadsToEnd = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan IdleTimeout = TimeSpan.FromSeconds(10);

    public Uri Address { get; } = new(application.Urls.Single());

    public static async Task<WebServer> StartAsync(
        HostSettings settings, SslServerAuthenticationOptions? tls, WebApi api, TimeProvider time)
    {
        IPEndPoint address = settings.WebEndPoint;
        var slots = new ConnectionSlots(Math.Min(settings.Connections, HandleLimit.ForRequests), settings.ConnectionsPerAddress);
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, WithoutSignals>();
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.KeepAliveTimeout = kestrel.Limits.RequestHeadersTimeout = IdleTimeout;
            kestrel.Listen(address, listener =>
            {
                if (tls is null) return;
                listener.UseHttps(new TlsHandshakeCallbackOptions
                {
                    // The server adds its own HTTP options to this object, so it must not be shared with the RPC service.
                    OnConnection = _ => new(new SslServerAuthenticationOptions { ServerCertificateContext = tls.ServerCertificateContext }),
                });
            });
        });

        builder.Services.AddSingleton<IConnectionListenerFactory>(new LimitedListenerFactory(slots, time));
        WebApplication application = builder.Build();
        application.Run(context =>
        {
            context.Features.GetRequiredFeature<WebConnection>().StartRequest();
            // Closes each connection after its response. Otherwise, it would keep its slot until the client closes it or has been idle for
            // ten seconds.
            context.Response.Headers.Connection = "close";
            return api.AnswerAsync(context);
        });
        try
        {
            await application.StartAsync();
            return new WebServer(application);
        }
        catch (Exception error) when (error.GetBaseException() is SocketException cause)
        {
            await application.DisposeAsync();
            throw new HostStartException($"Cannot listen on {address}: {cause.Message}", error);
        }
    }

    public async ValueTask DisposeAsync()
    {
        using var limit = new CancellationTokenSource(TimeForDownloadsToEnd);
        await application.StopAsync(limit.Token);
        await application.DisposeAsync();
    }

    /// <summary>Ignores Ctrl+C and SIGTERM, because the program that contains the host handles them.</summary>
    private sealed class WithoutSignals : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
