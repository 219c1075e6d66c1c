namespace Tarnel.Rpc;

/// <summary>Which methods may be marked as remote, and whether their invokers are compiled.</summary>
public record struct RemotingInvocationRules(bool AllowAsync, bool AllowNonVoid, bool AllowLambdaExpressions, bool AllowNonPublicMethods)
{
    public static RemotingInvocationRules Default =>
        new(AllowAsync: true, AllowNonVoid: true, AllowLambdaExpressions: true, AllowNonPublicMethods: true);
}
