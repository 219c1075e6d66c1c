using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Cryptography;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net;

/// <summary>What a client or server builds its connections and sessions from; sizes are in bytes, times in milliseconds.</summary>
public class RpcConfiguration : LockableConfiguration
{
    private ICipherFactory? cipherFactory;

    public ISessionFactory? SessionFactory { get; set => field = Required(value); }
    public RpcSerializer Serializer { get; set => field = Required(value); } = new();
    public RemotingInvocationRules RemotingInvocationRules { get; set => field = Unlocked(value); } = RemotingInvocationRules.Default;

    /// <summary>-1 waits without limit.</summary>
    public int DefaultExecutionTimeout { get; set => field = Unlocked(value); } = -1;

    public bool OrderedExecution { get; set => field = Unlocked(value); }
    public int OrderedExecutionMaxQueue { get; set => field = Unlocked(value); } = 32;
    public int CompressionThreshold { get; set => field = Unlocked(value); } = 1024;
    public int MaxUnpackedMessageSize { get; set => field = Unlocked(value); } = RawMessage.DefaultMaxUnpackedSize;

    /// <summary>
    /// What one received message may take in memory, by an estimate made before it is built. Without a limit, which suits whoever
    /// trusts his peer, nothing is estimated.
    /// </summary>
    public int MaxMessageMemory { get; set => field = Unlocked(value); } = int.MaxValue;

    public KeyExchangeModulus KeyExchangeModulus { get; set => field = Required(value); } = KeyExchangeModulus.Default;

    /// <summary>What the ordered calls that wait or run may weigh together, unpacked; packed, a full queue costs a peer little.</summary>
    public int OrderedExecutionMaxQueueSize { get; set => field = Unlocked(value); } = 2 * RawMessage.DefaultMaxUnpackedSize;

    /// <summary>For key exchange and authentication together; -1 waits without limit.</summary>
    public int HandshakeTimeout { get; set => field = Unlocked(value); } = 10000;

    /// <summary>For development: errors carry our stack traces to the other side. Their type names always go.</summary>
    public bool SendStackTraces { get; set => field = Unlocked(value); }

    /// <summary>Where incoming calls start: the thread pool, or the synchronisation context once one is set.</summary>
    public TaskScheduler TaskScheduler { get; private set; } = TaskScheduler.Default;

    public bool IsCipherSet => cipherFactory is not null;

    public void SetCipher<T>() where T : ICipher, new() => cipherFactory = Unlocked(new CipherFactory<T>());

    public ICipher CreateNewCipher() => cipherFactory?.CreateNewCipher() ?? throw new NullReferenceException("Cipher not set");

    public override void SetSynchronizationContext(SynchronizationContext context)
    {
        base.SetSynchronizationContext(context);
        TaskScheduler = new SynchronizationContextTaskScheduler(context);
    }

    public virtual void Lock()
    {
        if (IsLocked) throw new InvalidOperationException("RpcConfiguration already locked");
        IsLocked = true;
    }

    internal Middlewares CreateMiddlewares(IMiddlewareConnection connection)
    {
        var chain = new Middlewares();
        chain.Add(new CompressionMiddleware(CompressionThreshold, connection, LogManager));
        if (IsCipherSet) chain.Add(new EncryptionMiddleware(connection, LogManager, CreateNewCipher(), KeyExchangeModulus));
        return chain;
    }
}
