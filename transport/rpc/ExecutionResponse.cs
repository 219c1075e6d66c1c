using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>The result of a call. A method can return null as its result, which is not the same as returning no result.</summary>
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
