using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Backend.Sessions;

// This part of the class sends calls to the other side. A method is identified by its name, or by its number if it has one.
public abstract partial class BackendSession
{
    // One-way calls request a response although the caller does not wait for it, so that this side notices an error in the remote method.
    private static SendingOptions OneWay => SendingOptions.Default.WithExpectResponse(true);

    private BackendRpcSession ValidSession
    {
        get
        {
            CheckSessionValid();
            return rpcSession;
        }
    }

    public virtual Task ExecuteAsync(int methodIdentity) => ExecutionWrapper(ValidSession.ExecuteAsync(methodIdentity));

    public virtual Task ExecuteAsync(string methodIdentity) => ExecutionWrapper(ValidSession.ExecuteAsync(methodIdentity));

    public virtual Task ExecuteAsync(int methodIdentity, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync(methodIdentity, options));

    public virtual Task ExecuteAsync(string methodIdentity, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync(methodIdentity, options));

    public virtual Task ExecuteAsync<A>(int methodIdentity, A arg) => ExecutionWrapper(ValidSession.ExecuteAsync<A>(methodIdentity, arg));

    public virtual Task ExecuteAsync<A>(string methodIdentity, A arg) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A>(methodIdentity, arg));

    public virtual Task ExecuteAsync<A>(int methodIdentity, A arg, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A>(methodIdentity, arg, options));

    public virtual Task ExecuteAsync<A>(string methodIdentity, A arg, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A>(methodIdentity, arg, options));

    public virtual Task<R> ExecuteAsync<R>(int methodIdentity) => ExecutionWrapper(ValidSession.ExecuteAsync<R>(methodIdentity));

    public virtual Task<R> ExecuteAsync<R>(string methodIdentity) => ExecutionWrapper(ValidSession.ExecuteAsync<R>(methodIdentity));

    public virtual Task<R> ExecuteAsync<R>(int methodIdentity, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<R>(methodIdentity, options));

    public virtual Task<R> ExecuteAsync<R>(string methodIdentity, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<R>(methodIdentity, options));

    public virtual Task<R> ExecuteAsync<A, R>(int methodIdentity, A arg) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A, R>(methodIdentity, arg));

    public virtual Task<R> ExecuteAsync<A, R>(string methodIdentity, A arg) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A, R>(methodIdentity, arg));

    public virtual Task<R> ExecuteAsync<A, R>(int methodIdentity, A arg, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A, R>(methodIdentity, arg, options));

    public virtual Task<R> ExecuteAsync<A, R>(string methodIdentity, A arg, ExecutionOptions options) =>
        ExecutionWrapper(ValidSession.ExecuteAsync<A, R>(methodIdentity, arg, options));

    public virtual Task Send(int methodIdentity) => ValidSession.Send(methodIdentity, OneWay);

    public virtual Task Send(string methodIdentity) => ValidSession.Send(methodIdentity, OneWay);

    public virtual Task Send<T>(int methodIdentity, T arg) => ValidSession.Send(methodIdentity, arg, OneWay);

    public virtual Task Send<T>(string methodIdentity, T arg) => ValidSession.Send(methodIdentity, arg, OneWay);

    protected virtual Task ExecutionWrapper(Task task) => task;

    protected virtual Task<T> ExecutionWrapper<T>(Task<T> task) => task;
}
