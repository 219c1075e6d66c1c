using Tarnel.Logging;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc;

// This part of the class handles the requests of the other side.
public abstract partial class RpcSession
{
    private readonly ExecutionQueue incoming;
    private readonly LineQuota failures;

    /// <summary>Executes a call from the remote peer. Exceptions are returned to the caller if it expects a response.</summary>
    protected abstract Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request);

    protected virtual void OnLocalExecutionStarting(LocalExecutionStartingEventArgs args)
    {
    }

    protected virtual void OnLocalExecutionCompleted(LocalExecutionCompletedEventArgs args)
    {
    }

    /// <summary>
    /// Lets a derived session do more work after a successful call. If the caller expects a response, it is already being sent. An ordered
    /// session begins the next call after that.
    /// </summary>
    /// <remarks>Must not throw, because the caller would then get an error as a second response.</remarks>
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
            incoming.OnCompleted(request);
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
                // The request stops counting towards the limit before the response is sent, so that the caller's next call is not rejected.
                incoming.OnCompleted(request);
            }

            // The response is sent in the background. However, if the result cannot be encoded, the task has already failed. Awaiting it
            // throws the error, which is then sent to the caller.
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
        RespondWithError(request, error);
        var args = new LocalExecutionExceptionEventArgs(error, new ExecutionRequest(request));
        RunFailureHook(nameof(OnLocalExecutionException), () => OnLocalExecutionException(args));
    }
}
