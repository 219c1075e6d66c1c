using System.Net.Security;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>The settings of a <see cref="BackendClient"/>.</summary>
public class BackendConfigurationClient : BackendConfiguration
{
    private readonly RpcTcpConfigurationClient inner = new();

    public Credentials ProjectCredentials { get; set => field = Checked(value); }

    public IClientSessionFactory? SessionFactory { get; set => field = Required(value); }

    public ConnectionSimulation? ConnectionSimulation { get; set => field = Checked(value); }

    /// <summary>
    /// The TLS options. If null, connections to loopback addresses do not use TLS, and all other connections use it with the default
    /// certificate checks.
    /// </summary>
    public SslClientAuthenticationOptions? Tls { get; set => field = Checked(value); }

    /// <summary>The interval at which keep-alives and session timers are checked, in milliseconds.</summary>
    public int PollingThreadSleep { get; set => field = Checked(value); } = Pollable.DefaultSleep;

    /// <summary>
    /// A polling thread that many clients of one process can share. Its owner starts and stops it. If null, the client has its own thread.
    /// </summary>
    public Poller? SharedPoller { get; set => field = Checked(value); }

    /// <summary>Whether remote methods are called by reflection, for platforms that cannot compile code at run time.</summary>
    public bool AheadOfTimeMode { get; set => field = Checked(value); }

    public ILogManager LogManagerRpc { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    public ILogManager LogManagerNetwork { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>The clock of the user session and its timers.</summary>
    public TimeProvider Time { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>
    /// Makes the client raise its events and handle pushes from the server on the synchronization context of the calling thread.
    /// </summary>
    public void CaptureSynchronizationContext()
    {
        if (SynchronizationContext.Current is null) throw new NullReferenceException("Synchronization context is null");

        CheckLocked();
        inner.CaptureSynchronizationContext();
    }

    internal RpcTcpConfigurationClient BuildPeerConfiguration()
    {
        FillInnerConfiguration(inner);
        inner.ConnectionSimulation = ConnectionSimulation;
        inner.Tls = Tls;
        inner.PollingThreadSleep = PollingThreadSleep;
        inner.SharedPoller = SharedPoller;
        inner.LogManager = LogManagerRpc;
        inner.LogManagerNetwork = LogManagerNetwork;
        inner.NoDelay = true;
        inner.ReuseAddress = true;
        inner.ConnectTimeout = -1;
        inner.RemotingInvocationRules = RemotingInvocationRules.Default with { AllowLambdaExpressions = !AheadOfTimeMode };
        return inner;
    }
}
