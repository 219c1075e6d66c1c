using Tarnel.Logging;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Middleware;

namespace Tarnel.Rpc.Net;

/// <summary>Opens a session on a new connection: first starts the middlewares, then authenticates the client if necessary.</summary>
internal sealed class Handshake(
    ISessionCarrier connection, RpcConfiguration configuration, TimeProvider time, MessageDispatcher dispatcher, SessionSlot slot)
{
    private readonly ILogger logger = configuration.LogManager.GetLogger(nameof(Handshake));
    private long begun = time.GetTimestamp();
    private volatile bool isStepRunning;

    /// <summary>
    /// Whether the handshake has taken too long. On a client, the time limit applies to each step, and the time between two steps does not
    /// count. On a server, it applies to the whole handshake.
    /// </summary>
    public bool HasTimedOut =>
        slot.Session is null
        && (isStepRunning || !connection.IsClientConnection)
        && configuration.HandshakeTimeout is >= 0 and var limit
        && time.GetElapsedTime(Volatile.Read(ref begun)).TotalMilliseconds > limit;

    public Task StartMiddlewares(CancellationToken cancellationToken) => RunStep(async token =>
    {
        logger.Trace($"#{connection.Id} starting middlewares...");
        await dispatcher.StartMiddlewares(token).ConfigureAwait(false);
        logger.Trace($"#{connection.Id} middlewares started!");
    }, cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken) => RunStep(async token =>
    {
        Middlewares.CheckToken(token);
        AuthSessionClient? authSession = authRequired ? await AuthenticateAsync(authObject, token).ConfigureAwait(false) : null;
        Middlewares.CheckToken(token);
        OpenSession(authSession);
    }, cancellationToken);

    /// <summary>Opens the session immediately if there is no factory. Otherwise, the client must authenticate first.</summary>
    public void StartServerSession(IAuthSessionFactory? authSessionFactory)
    {
        if (authSessionFactory is null)
        {
            OpenSession(null);
            return;
        }
        logger.Debug($"#{connection.Id} waiting for auth...");
        dispatcher.SwitchTo(authSessionFactory.CreateSession(CreateAuthContext(OpenSession)));
    }

    private async Task RunStep(Func<CancellationToken, Task> step, CancellationToken cancellationToken)
    {
        // The time is measured from the start of this step, because the time between two steps does not count.
        if (connection.IsClientConnection && !isStepRunning) Volatile.Write(ref begun, time.GetTimestamp());
        if (Interlocked.Exchange(ref isStepRunning, true)) throw new InvalidOperationException("The handshake is already in progress");

        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, connection.CancellationToken);
        try
        {
            await step(linked.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (connection.ClosingException is TimeoutException timeout)
        {
            throw new TimeoutException(timeout.Message);
        }
        finally
        {
            isStepRunning = false;
        }
    }

    private async Task<AuthSessionClient> AuthenticateAsync(object? authObject, CancellationToken token)
    {
        slot.RequireEmpty();

        logger.Debug($"#{connection.Id} waiting for auth...");
        var authSession = new AuthSessionClient(CreateAuthContext(successCallback: null));
        dispatcher.SwitchTo(authSession);
        try
        {
            await authSession.Start(authObject, token).ConfigureAwait(false);
            return authSession;
        }
        catch
        {
            dispatcher.DropLateResponses();
            throw;
        }
    }

    private void OpenSession(AuthSessionBase? authSession)
    {
        try
        {
            RpcSession? session = slot.Open(() => configuration.SessionFactory!.CreateSession(CreateSessionContext(authSession)));
            if (session is not null) dispatcher.SwitchTo(session);
        }
        catch (Exception error)
        {
            logger.Error($"#{connection.Id} failed to create session: {error}");
            connection.Close(error);
        }
    }

    private AuthSessionContext CreateAuthContext(DAuthPassedCallback? successCallback) =>
        new(configuration.TaskScheduler, configuration.LogManager, connection, successCallback)
        {
            TimeProvider = time,
            SendStackTraces = configuration.SendStackTraces,
        };

    private RpcSessionContext CreateSessionContext(AuthSessionBase? authSession) =>
        new(configuration.DefaultExecutionTimeout, configuration.OrderedExecution, configuration.OrderedExecutionMaxQueue,
            configuration.TaskScheduler, configuration.LogManager, connection, configuration.RemotingInvocationRules, authSession)
        {
            OrderedExecutionMaxQueueSize = configuration.OrderedExecutionMaxQueueSize,
            TimeProvider = time,
            SendStackTraces = configuration.SendStackTraces,
        };
}
