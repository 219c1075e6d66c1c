using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc.Events;

/// <summary>A call of the other side is about to run here.</summary>
public record struct LocalExecutionStartingEventArgs(ExecutionRequest Request);

/// <summary>A call of the other side has run here.</summary>
public record struct LocalExecutionCompletedEventArgs(ExecutionRequest Request, ExecutionResponse Response, float ElapsedMilliseconds);

/// <summary>A call of the other side failed or was refused here.</summary>
public record struct LocalExecutionExceptionEventArgs(RemotingException Exception, ExecutionRequest Request);

/// <summary>A call of ours was sent and the wait begins.</summary>
public record struct RemoteExecutionStartingEventArgs(ExecutionRequest Request, ExecutionOptions Options);

/// <summary>A call of ours was answered; the time is what the other side spent on it.</summary>
public record struct RemoteExecutionCompletedEventArgs(
    ExecutionRequest Request, ExecutionResponse Response, ExecutionOptions Options, float ElapsedMilliseconds);

/// <summary>A call of ours was answered with an error.</summary>
public record struct RemoteExecutionExceptionEventArgs(ExecutionRequest Request, RemotingException Exception);

/// <summary>The session closed.</summary>
public record struct OnCloseEventArgs;
