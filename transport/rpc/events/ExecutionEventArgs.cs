using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc.Events;

/// <summary>A call of the other side is about to be executed.</summary>
public record struct LocalExecutionStartingEventArgs(ExecutionRequest Request);

/// <summary>A call of the other side was executed.</summary>
public record struct LocalExecutionCompletedEventArgs(ExecutionRequest Request, ExecutionResponse Response, float ElapsedMilliseconds);

/// <summary>A call of the other side failed or was rejected.</summary>
public record struct LocalExecutionExceptionEventArgs(RemotingException Exception, ExecutionRequest Request);

/// <summary>A call was sent and now waits for its response.</summary>
public record struct RemoteExecutionStartingEventArgs(ExecutionRequest Request, ExecutionOptions Options);

/// <summary>A call got its response. The time is how long the other side executed it.</summary>
public record struct RemoteExecutionCompletedEventArgs(
    ExecutionRequest Request, ExecutionResponse Response, ExecutionOptions Options, float ElapsedMilliseconds);

/// <summary>A call got an error response.</summary>
public record struct RemoteExecutionExceptionEventArgs(ExecutionRequest Request, RemotingException Exception);

/// <summary>The session has closed.</summary>
public record struct OnCloseEventArgs;
