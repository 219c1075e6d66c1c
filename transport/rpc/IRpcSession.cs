namespace Tarnel.Rpc;

/// <summary>
/// Calls methods of the other side by number or by name. <c>ExecuteAsync</c> waits for the response, <c>Send</c> does not.
/// </summary>
public interface IRpcSession
{
    object? Tag { get; set; }
    bool IsClosed { get; }

    /// <summary>Closes the session. Returns false if it was already closed.</summary>
    bool Close();

    Task ExecuteAsync(int key);
    Task ExecuteAsync(string key);
    Task ExecuteAsync(int key, ExecutionOptions options);
    Task ExecuteAsync(string key, ExecutionOptions options);
    Task ExecuteAsync<A>(int key, A arg);
    Task ExecuteAsync<A>(string key, A arg);
    Task ExecuteAsync<A>(int key, A arg, ExecutionOptions options);
    Task ExecuteAsync<A>(string key, A arg, ExecutionOptions options);
    Task<R> ExecuteAsync<R>(int key);
    Task<R> ExecuteAsync<R>(string key);
    Task<R> ExecuteAsync<R>(int key, ExecutionOptions options);
    Task<R> ExecuteAsync<R>(string key, ExecutionOptions options);
    Task<R> ExecuteAsync<A, R>(int key, A arg);
    Task<R> ExecuteAsync<A, R>(string key, A arg);
    Task<R> ExecuteAsync<A, R>(int key, A arg, ExecutionOptions options);
    Task<R> ExecuteAsync<A, R>(string key, A arg, ExecutionOptions options);

    Task Send(int key);
    Task Send(string key);
    Task Send(int key, SendingOptions options);
    Task Send(string key, SendingOptions options);
    Task Send<T>(int key, T arg);
    Task Send<T>(string key, T arg);
    Task Send<T>(int key, T arg, SendingOptions options);
    Task Send<T>(string key, T arg, SendingOptions options);
}
