/*
 * Ties the lifetime of a client or server to a polling thread. The constructor locks the
 * configuration and picks the shared poller or creates its own. Start then subscribes Poll to that
 * poller, and Shutdown removes it again. In each round, Poll runs the transport's
 * PollEventsInternal before the overridable PollEvents, and an exception from either one ends in
 * Shutdown. Derived classes also get messages from the configured memory manager, IPv4 name lookup
 * and connection ids here.
 */
using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Messages;
using Tarnel.Util;
using Tarnel.Util.Polling;

namespace Tarnel.Networking;

/// <summary>The base class for clients and servers of all transports. It contains their settings, log and polling thread.</summary>
public abstract class NetworkPeer
{
    private readonly PeerConfiguration configuration;
    private readonly Poller poller;
    /// <summary>
    /// Keeps IsStarted and the subscription of Poll in step when Start and Shutdown are called from
    /// several threads.
    /// </summary>
    private readonly Lock starting = new();
    private long lastConnectionId;

    private protected NetworkPeer(PeerConfiguration configuration, string loggerName)
    {
        ArgumentNullException.ThrowIfNull(configuration);
        // Validates the settings first and throws if they are already locked, so each peer needs a
        // configuration object of its own.
        configuration.Lock();
        this.configuration = configuration;
        poller = configuration.SharedPoller ?? new Poller(configuration.PollingThreadSleep);
        Logger = configuration.LogManager.GetLogger(loggerName);
        Logger.Meta["kind"] = GetType().Name;
    }

    public object? Tag { get; set; }
    public bool IsStarted { get; private set; }

    protected ILogger Logger { get; }

    public virtual void Start()
    {
        lock (starting)
        {
            if (IsStarted) throw new InvalidOperationException("Polling thread already started");

            // Set before Poll is subscribed, so that CheckStarted already passes in the first
            // polling round.
            IsStarted = true;
            poller.Delegate += Poll;
            if (configuration.SharedPoller is null) poller.StartPolling();
        }
    }

    public virtual void Shutdown()
    {
        lock (starting)
        {
            // A repeated call does nothing, whereas a repeated Start throws.
            if (!IsStarted) return;

            IsStarted = false;
            poller.Delegate -= Poll;
            // Poll can call this method on the polling thread itself, and waiting there for that
            // thread to end would never finish. Code after Shutdown must therefore expect that a
            // last round may still be running.
            if (configuration.SharedPoller is null) poller.StopPolling(wait: false);
        }
    }

    public RawMessage CreateMessage(int size = 0) => new(configuration.MemoryManager, configuration.MemoryManager.GetStream(size));

    public RawMessage CreateMessage(ReadOnlySpan<byte> segment) =>
        new(configuration.MemoryManager, configuration.MemoryManager.GetStream(segment));

    /// <summary>
    /// Lets a derived class do regular work on the polling thread, after the connections were polled. An exception in this method shuts
    /// down the client or server.
    /// </summary>
    protected virtual void PollEvents()
    {
    }

    protected void CheckStarted()
    {
        if (!IsStarted) throw new InvalidOperationException("Please call Start() first");
    }

    private protected abstract void PollEventsInternal();

    private protected async Task<IPAddress> ResolveAsync(string host, CancellationToken cancellationToken)
    {
        // An IPv4 literal needs no lookup. An IPv6 literal such as ::1 goes on to the lookup,
        // finds no IPv4 entry there and ends in the SocketException below.
        if (IPAddress.TryParse(host, out IPAddress? address) && address.AddressFamily == AddressFamily.InterNetwork) return address;

        Logger.Debug($"Resolving {host} to ip address...");

        // On Linux and macOS, a lookup that has started cannot be cancelled. It may take much longer than the caller's time limit.
        IPAddress[] found = await Dns.GetHostAddressesAsync(host, cancellationToken)
            .TimeoutAfter(Timeout.Infinite, cancellationToken).ConfigureAwait(false);
        address = found.FirstOrDefault(candidate => candidate.AddressFamily == AddressFamily.InterNetwork);
        if (address is null)
        {
            string message = $"{host} has no IPv4 address, and IPv6 is not supported. Use a name or address with IPv4";
            throw new SocketException((int)SocketError.HostNotFound, message);
        }

        Logger.Debug($"Resolved {host} to {address}");
        return address;
    }

    /// <summary>
    /// The first id is 1. Ids are unique only within this peer, and the atomic increment lets
    /// several threads ask for one.
    /// </summary>
    internal long NextConnectionId() => Interlocked.Increment(ref lastConnectionId);

    private void Poll()
    {
        try
        {
            PollEventsInternal();
            PollEvents();
        }
        catch (Exception error)
        {
            Logger.Critical($"Exception in polling thread: {error}");
            if (IsStarted) Shutdown();
        }
    }
}
