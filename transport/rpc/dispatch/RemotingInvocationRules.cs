namespace Tarnel.Rpc;

/// <summary>Defines which methods can be called remotely and whether they are called through compiled expressions.</summary>
public record struct RemotingInvocationRules(bool AllowAsync, bool AllowNonVoid, bool AllowLambdaExpressions, bool AllowNonPublicMethods)
{
    public static RemotingInvocationRules Default =>
        new(AllowAsync: true, AllowNonVoid: true, AllowLambdaExpressions: true, AllowNonPublicMethods: true);
}
