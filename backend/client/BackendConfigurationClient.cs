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

    /// <summary>Left out, loopback is spoken to in the clear and every other address inside TLS with the system's checks.</summary>
    public SslClientAuthenticationOptions? Tls { get; set => field = Checked(value); }

    /// <summary>Milliseconds between two looks at keep-alives and at the session's timers.</summary>
    public int PollingThreadSleep { get; set => field = Checked(value); } = Pollable.DefaultSleep;

    /// <summary>Lets many clients of one process do with one polling thread; its owner starts and stops it.</summary>
    public Poller? SharedPoller { get; set => field = Checked(value); }

    /// <summary>For platforms that cannot compile while they run.</summary>
    public bool AheadOfTimeMode { get; set => field = Checked(value); }

    public ILogManager LogManagerRpc { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    public ILogManager LogManagerNetwork { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>The clock of the user session and its timers.</summary>
    public TimeProvider Time { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>Makes the calling thread the one on which events and pushes arrive.</summary>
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
