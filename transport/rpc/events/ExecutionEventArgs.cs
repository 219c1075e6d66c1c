using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc.Events;

/// <summary>The event data for a call of the other side that is about to be executed.</summary>
public record struct LocalExecutionStartingEventArgs(ExecutionRequest Request);

/// <summary>The event data for a call of the other side that was executed.</summary>
public record struct LocalExecutionCompletedEventArgs(ExecutionRequest Request, ExecutionResponse Response, float ElapsedMilliseconds);

/// <summary>The event data for a call of the other side that failed or was rejected.</summary>
public record struct LocalExecutionExceptionEventArgs(RemotingException Exception, ExecutionRequest Request);

/// <summary>The event data for a call that was sent and now waits for its response.</summary>
public record struct RemoteExecutionStartingEventArgs(ExecutionRequest Request, ExecutionOptions Options);

/// <summary>The event data for a call that got its response, with the time that the other side needed to execute the call.</summary>
public record struct RemoteExecutionCompletedEventArgs(
    ExecutionRequest Request, ExecutionResponse Response, ExecutionOptions Options, float ElapsedMilliseconds);

/// <summary>The event data for a call that got an error response, or no response in time.</summary>
public record struct RemoteExecutionExceptionEventArgs(ExecutionRequest Request, RemotingException Exception);

/// <summary>The event data for the end of a session.</summary>
public record struct OnCloseEventArgs;
