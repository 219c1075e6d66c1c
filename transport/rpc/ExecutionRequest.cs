using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>The method and the argument of a remote call. The method is identified by its name or by a number.</summary>
public sealed class ExecutionRequest(bool hasArgument, object? argument, object methodKey)
{
    public ExecutionRequest(RemotingRequest request) : this(request.HasArgument, request.Argument, request.MethodKey)
    {
    }

    public bool HasArgument => hasArgument;
    public object? Argument => argument;
    public object MethodKey => methodKey;
}
