using Tarnel.Logging;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc;

// The session as a callee: the other side's requests and our answers.
public abstract partial class RpcSession
{
    private readonly ExecutionQueue incoming;
    private readonly LineQuota failures;

    /// <summary>Runs one call of the other side; whatever it throws goes back as the answer.</summary>
    protected abstract Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request);

    protected virtual void OnLocalExecutionStarting(LocalExecutionStartingEventArgs args)
    {
    }

    protected virtual void OnLocalExecutionCompleted(LocalExecutionCompletedEventArgs args)
    {
    }

    /// <summary>Runs when the answer to a call that succeeded is on its way; in an ordered session before the next one begins.</summary>
    /// <remarks>It must not throw: the caller has his answer.</remarks>
    protected virtual Task OnAnsweredAsync() => Task.CompletedTask;

    protected virtual void OnLocalExecutionException(LocalExecutionExceptionEventArgs args)
    {
    }

    protected override void RemotingRequest(RemotingRequest request)
    {
        if (!incoming.TryEnqueue(request))
            FailLocally(request, new RemotingException("Execution queue exceed it's limits", StatusCodeEnum.QueueExceeded));
    }

    private async Task ExecuteRequestInternalAsync(RemotingRequest request)
    {
        if (closed)
        {
            Logger.Debug($"{LogsSign} dropping incoming request {request}, connection already closed");
            incoming.FreePlace(request);
            return;
        }

        try
        {
            RemotingResponse response;
            try
            {
                response = await RunAsync(request).ConfigureAwait(false);
            }
            finally
            {
                // Before the answer leaves: a caller that sends its next call upon it must find the place free.
                incoming.FreePlace(request);
            }

            // The write is not waited for, but a result that cannot be encoded fails at once and must reach the caller.
            if (request.ExpectResponse && SendTarnelMessage(response) is { IsFaulted: true } failed) await failed.ConfigureAwait(false);
            await OnAnsweredAsync().ConfigureAwait(false);
        }
        catch (Exception error)
        {
            FailLocally(request, error as RemotingException ?? RemotingException.From(error));
        }
    }

    private async ValueTask<RemotingResponse> RunAsync(RemotingRequest request)
    {
        Logger.Debug($"{LogsSign} executing {request} locally");
        var call = new ExecutionRequest(request);
        OnLocalExecutionStarting(new LocalExecutionStartingEventArgs(call));

        long started = context.TimeProvider.GetTimestamp();
        ExecutionResponse outcome = await ExecuteRequestAsync(call).ConfigureAwait(false);
        ulong ticks = (ulong)context.TimeProvider.GetElapsedTime(started).Ticks;

        Logger.Info($"{LogsSign} executed {request} locally in {ToMilliseconds(ticks):0.00}ms");
        OnLocalExecutionCompleted(new LocalExecutionCompletedEventArgs(call, outcome, ToMilliseconds(ticks)));

        bool sendsResult = request.ExpectResult && outcome.HasResult;
        return new RemotingResponse
        {
            RequestId = request.RequestId,
            ExecutionTime = ticks,
            HasArgument = sendsResult,
            Argument = sendsResult ? outcome.Result : null,
        };
    }

    private void FailLocally(RemotingRequest request, RemotingException error)
    {
        if (failures.TryTake()) Logger.Error($"{LogsSign} local method execution exception on {request}: {error}");
        AnswerWithError(request, error);
        var args = new LocalExecutionExceptionEventArgs(error, new ExecutionRequest(request));
        RunFailureHook(nameof(OnLocalExecutionException), () => OnLocalExecutionException(args));
    }
}
