using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

// This part of the class sends requests to the other side and handles its responses.
public abstract partial class RpcSession
{
    private static readonly object NoArgument = new();

    private readonly PendingRequests requests = new();

    public Task ExecuteAsync(int key) => ExecuteAsync(key, ExecutionOptions.Default);
    public Task ExecuteAsync(string key) => ExecuteAsync(key, ExecutionOptions.Default);
    public Task ExecuteAsync(int key, ExecutionOptions options) => Call(key, NoArgument, options);
    public Task ExecuteAsync(string key, ExecutionOptions options) => Call(key, NoArgument, options);
    public Task ExecuteAsync<A>(int key, A arg) => Call(key, arg, ExecutionOptions.Default);
    public Task ExecuteAsync<A>(string key, A arg) => Call(key, arg, ExecutionOptions.Default);
    public Task ExecuteAsync<A>(int key, A arg, ExecutionOptions options) => Call(key, arg, options);
    public Task ExecuteAsync<A>(string key, A arg, ExecutionOptions options) => Call(key, arg, options);
    public Task<R> ExecuteAsync<R>(int key) => Call<R>(key, NoArgument, ExecutionOptions.Default);
    public Task<R> ExecuteAsync<R>(string key) => Call<R>(key, NoArgument, ExecutionOptions.Default);
    public Task<R> ExecuteAsync<R>(int key, ExecutionOptions options) => Call<R>(key, NoArgument, options);
    public Task<R> ExecuteAsync<R>(string key, ExecutionOptions options) => Call<R>(key, NoArgument, options);
    public Task<R> ExecuteAsync<A, R>(int key, A arg) => Call<R>(key, arg, ExecutionOptions.Default);
    public Task<R> ExecuteAsync<A, R>(string key, A arg) => Call<R>(key, arg, ExecutionOptions.Default);
    public Task<R> ExecuteAsync<A, R>(int key, A arg, ExecutionOptions options) => Call<R>(key, arg, options);
    public Task<R> ExecuteAsync<A, R>(string key, A arg, ExecutionOptions options) => Call<R>(key, arg, options);

    public Task Send(int key) => Send(key, SendingOptions.Default);
    public Task Send(string key) => Send(key, SendingOptions.Default);
    public Task Send(int key, SendingOptions options) => SendInternal(key, NoArgument, options);
    public Task Send(string key, SendingOptions options) => SendInternal(key, NoArgument, options);
    public Task Send<T>(int key, T arg) => SendInternal(key, arg, SendingOptions.Default);
    public Task Send<T>(string key, T arg) => SendInternal(key, arg, SendingOptions.Default);
    public Task Send<T>(int key, T arg, SendingOptions options) => SendInternal(key, arg, options);
    public Task Send<T>(string key, T arg, SendingOptions options) => SendInternal(key, arg, options);

    protected virtual void OnRemoteExecutionStarting(RemoteExecutionStartingEventArgs args)
    {
    }

    protected virtual void OnRemoteExecutionCompleted(RemoteExecutionCompletedEventArgs args)
    {
    }

    protected virtual void OnRemoteExecutionException(RemoteExecutionExceptionEventArgs args)
    {
    }

    /// <summary>
    /// Waits for the response to a call. A derived session can override this, for example to handle the <see cref="TimeoutException"/>
    /// after a timeout.
    /// </summary>
    protected virtual Task RemoteExecutionWrapper(RemotingRequest request, ExecutionOptions options, Task executionTask) => executionTask;

    protected virtual Task SendInternalFinal(ITarnelMessage message, SendingOptions options) =>
        SendTarnelMessage(message, options.DeliveryType, options.Channel);

    protected override void RemotingResponse(RemotingResponse response)
    {
        if (requests.Remove(response.RequestId) is not { } request)
        {
            Logger.Warn($"{LogsSign} got response for unknown request id {response.RequestId}");
            return;
        }

        request.SetResult(response);
        if (request.OnAnswer is not null) EnqueueCallback(request.OnAnswer, new ExecutionResponse(response));
    }

    protected override void RemotingResponseError(RemotingResponseError error)
    {
        if (requests.Remove(error.RequestId) is not { } request)
        {
            Logger.Warn($"{LogsSign} got response error for unknown request id {error.RequestId}");
            return;
        }

        request.SetError(error.Exception);
        Logger.Error($"{LogsSign} remote execution exception on {request}: {error.Exception}");
        var args = new RemoteExecutionExceptionEventArgs(new ExecutionRequest(request), error.Exception);
        RunFailureHook(nameof(OnRemoteExecutionException), () => OnRemoteExecutionException(args));
    }

    private void EnqueueCallback(Action<ExecutionResponse> onAnswer, ExecutionResponse answer) =>
        incoming.Enqueue(() => RunFailureHook(nameof(ExecutionOptions.OnAnswer), () => onAnswer(answer)));

    private Task Call(object key, object? argument, ExecutionOptions options) =>
        SendAndWait(GetRequest(key, argument, expectResult: true, expectResponse: true), options);

    private async Task<R> Call<R>(object key, object? argument, ExecutionOptions options)
    {
        RemotingRequest request = GetRequest(key, argument, expectResult: true, expectResponse: true);
        await SendAndWait(request, options).ConfigureAwait(false);
        return (R)request.Result!;
    }

    private RemotingRequest GetRequest(object key, object? argument, bool expectResult, bool expectResponse)
    {
        if (key is not (int or string)) throw new ArgumentException("methodIdentity should be int or string");
        CheckConnected();

        var request = new RemotingRequest
        {
            MethodKey = key,
            HasArgument = argument != NoArgument,
            Argument = argument == NoArgument ? null : argument,
            ExpectResult = expectResult,
            ExpectResponse = expectResponse,
        };
        if (expectResult) request.CreateAwaiter(context.TimeProvider);
        return requests.TryAdd(request) ? request : throw NotEstablished();
    }

    private async Task SendAndWait(RemotingRequest request, ExecutionOptions options)
    {
        try
        {
            Logger.Debug($"{LogsSign} executing {request} remotely with {options}");
            var call = new ExecutionRequest(request);
            request.OnAnswer = options.OnAnswer;
            await SendTarnelMessage(request).ConfigureAwait(false);
            options.CancellationToken.ThrowIfCancellationRequested();
            OnRemoteExecutionStarting(new RemoteExecutionStartingEventArgs(call, options));

            int timeout = options.Timeout >= 0 ? options.Timeout : Math.Max(context.DefaultExecutionTimeout, Timeout.Infinite);
            await RemoteExecutionWrapper(request, options, request.WaitAsync(timeout, options.CancellationToken)).ConfigureAwait(false);

            RemotingResponse response = request.Response!;
            float elapsed = ToMilliseconds(response.ExecutionTime);
            double roundTrip = request.RemoteExecutionTime.TotalMilliseconds;
            Logger.Info($"{LogsSign} executed {request} remotely in {elapsed:0.00}ms ({roundTrip:0.00}ms)");
            OnRemoteExecutionCompleted(new RemoteExecutionCompletedEventArgs(call, new ExecutionResponse(response), options, elapsed));
        }
        catch (Exception error)
        {
            // The request is removed, because the number of requests would otherwise grow if the other side never responds.
            requests.Remove(request.RequestId);
            throw RemotingException.From(error);
        }
    }

    private async Task SendInternal(object key, object? argument, SendingOptions options)
    {
        RemotingRequest? request = null;
        try
        {
            request = GetRequest(key, argument, expectResult: false, options.ExpectResponse);
            await SendInternalFinal(request, options).ConfigureAwait(false);
            Logger.Info($"{LogsSign} sent {request} remotely with no waiting");
        }
        catch (Exception error)
        {
            if (request is not null) requests.Remove(request.RequestId);
            throw RemotingException.From(error);
        }
    }
}
