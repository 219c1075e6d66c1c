using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>What a call returned; a result of null is not the same as none.</summary>
public readonly struct ExecutionResponse(bool hasResult, object? result)
{
    public ExecutionResponse(RemotingResponse response) : this(response.HasArgument, response.Argument)
    {
    }

    public static ExecutionResponse NoResponse => default;

    public bool HasResult => hasResult;
    public object? Result => result;

    public static ExecutionResponse FromResult(object? result) => new(hasResult: true, result);
}
