using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>A remote call as handlers and events receive it: the name or number of the method, and its argument.</summary>
public sealed class ExecutionRequest(bool hasArgument, object? argument, object methodKey)
{
    public ExecutionRequest(RemotingRequest request) : this(request.HasArgument, request.Argument, request.MethodKey)
    {
    }

    public bool HasArgument => hasArgument;
    public object? Argument => argument;
    public object MethodKey => methodKey;
}
