using System.Net;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>Reconnects a client and reopens its session when the client has been disconnected for a given number of milliseconds.</summary>
public class RpcTcpClientReconnector : IDisposable
{
    public const int INTERVAL = 1000;

    private readonly RpcTcpClient client;
    private readonly TimeSpan delay;
    private readonly Func<Task> openConnection;
    private readonly Func<Task> startSession;
    private ITimer? timer;
    private long? disconnectedFrom;

    public RpcTcpClientReconnector(RpcTcpClient client, int delay, IPEndPoint endpoint, bool authRequired, object? authObject)
        : this(client, delay, () => client.OpenConnectionAsync(endpoint), authRequired, authObject)
    {
    }

    public RpcTcpClientReconnector(RpcTcpClient client, int delay, string host, int port, bool authRequired, object? authObject)
        : this(client, delay, () => client.OpenConnectionAsync(host, port), authRequired, authObject)
    {
    }

    private RpcTcpClientReconnector(RpcTcpClient client, int delay, Func<Task> openConnection, bool authRequired, object? authObject)
    {
        this.client = client;
        this.delay = TimeSpan.FromMilliseconds(delay);
        this.openConnection = openConnection;
        startSession = () => authRequired ? client.StartSessionWithAuth(authObject) : client.StartSessionNoAuth();
    }

    private TimeProvider Time => client.Configuration.TimeProvider;

    public void Start()
    {
        Stop();
        TimeSpan interval = TimeSpan.FromMilliseconds(INTERVAL);
        timer = Time.CreateTimer(_ => Tick(), null, interval, interval);
    }

    public void Stop()
    {
        timer?.Dispose();
        timer = null;
    }

    public virtual void Dispose()
    {
        Stop();
        GC.SuppressFinalize(this);
    }

    protected virtual void OnReconnect()
    {
    }

    protected virtual void OnDisconnected()
    {
    }

    private void Tick()
    {
        if (client.Status != RpcClientStatus.Disconnected)
        {
            disconnectedFrom = null;
            return;
        }

        if (disconnectedFrom is null)
        {
            disconnectedFrom = Time.GetTimestamp();
            ReportDisconnect();
        }
        if (disconnectedFrom is { } since && Time.GetElapsedTime(since) > delay)
        {
            disconnectedFrom = null;
            _ = ReconnectAsync();
        }
    }

    private void ReportDisconnect()
    {
        try
        {
            OnDisconnected();
        }
        catch (Exception error)
        {
            // The exception is logged, because an unhandled exception in a timer would end the program.
            client.Configuration.LogManager.GetLogger(GetType().Name).Error($"Unhandled exception in {nameof(OnDisconnected)}: {error}");
        }
    }

    private async Task ReconnectAsync()
    {
        try
        {
            OnReconnect();
            await openConnection().ConfigureAwait(false);
            await startSession().ConfigureAwait(false);
        }
        catch (Exception)
        {
            // The connection is closed after the failed attempt. The next attempt follows after another delay.
            if (client.Status != RpcClientStatus.Disconnected) client.Close();
        }
    }
}
